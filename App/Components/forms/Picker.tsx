import { useId } from 'react';
import { ShadowView } from '../layout/ShadowView';
import { Typography } from '../texts/Typography';
import { Infotip } from '../windows/Infotip';
import { SelectControl } from './SelectControl';
import type { SelectControlProps } from './SelectControl.types';
import { StyledInputContainer } from './StyledInputContainer';

export type PickerProps<Value> = Pick<
  SelectControlProps<Value>,
  'ref' | 'value' | 'onValueChange' | 'onFocus' | 'placeholder' | 'disabled'
> & {
  items?: SelectControlProps<Value>['items'];
  label?: string;
  infotip?: string;
  isFocused?: boolean;
  error?: string;
  testID?: string;
};

/** The select field with a label that all forms use. */
export function Picker<Value>({
  label,
  infotip,
  isFocused,
  error,
  items = [],
  testID,
  placeholder,
  ...select
}: PickerProps<Value>) {
  const noteId = useId();
  return (
    <StyledInputContainer testID={testID}>
      <Typography variant="bodyNormalBold" testID="PICKER_LABEL">
        {label}
      </Typography>
      <ShadowView>
        <SelectControl
          {...select}
          items={items}
          placeholder={placeholder}
          label={placeholder || label}
          isInvalid={!!error}
          describedBy={noteId}
        />
      </ShadowView>
      <Infotip id={noteId} error={error} infotip={infotip} isFocused={isFocused} />
    </StyledInputContainer>
  );
}

export default Picker;
