import { useState } from 'react';
import { ScrollView } from 'react-native';
import { Checkbox } from '../../Components/forms/Checkbox';
import { Modal } from '../../Components/windows/Modal';
import { useAppDispatch, useAppSelector } from '../../Store/hooks';
import { Metrics } from '../../Themes';
import { type FeatureFlags, featuresActions } from '../state/features';

/** Lets testers switch features on and off. Changes take effect when they are set. */
export function FeatureOverrides({ onClose }: { onClose: () => void }) {
  const dispatch = useAppDispatch();
  const { ldFlags, overrides, ...flags } = useAppSelector((state) => state.features);
  const [pending, setPending] = useState<Record<string, boolean>>({});

  return (
    <Modal
      visible
      transparent
      title="Override features"
      primaryActionText="Set overrides"
      handlePrimaryAction={() => {
        dispatch(featuresActions.setOverrides(pending as Partial<FeatureFlags>));
        onClose();
      }}
      secondaryActionText="Reset"
      handleSecondaryAction={() => {
        dispatch(featuresActions.resetFeatures());
        onClose();
      }}
      handleCloseModal={onClose}
    >
      <ScrollView style={{ height: Metrics.screenHeight / 1.75 }}>
        {Object.entries(flags).map(([name, value]) => {
          const isOn = pending[name] ?? Boolean(value);
          return (
            <Checkbox
              key={name}
              label={name}
              status={isOn ? 'checked' : 'unchecked'}
              onPress={() => setPending({ ...pending, [name]: !isOn })}
            />
          );
        })}
      </ScrollView>
    </Modal>
  );
}
