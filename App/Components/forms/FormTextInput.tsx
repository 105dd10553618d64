import { type ReactNode, type Ref, useId } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { device } from '../../Platform/device';
import { ShadowView } from '../layout/ShadowView';
import { Typography } from '../texts/Typography';
import { Infotip } from '../windows/Infotip';
import { TooltipButton, type TooltipConfig } from '../windows/TooltipButton';
import { FormInputStyles } from './FormInputStyles';
import { StyledInputContainer } from './StyledInputContainer';
import { useUnsavedText } from './unsavedText';

export type FormTextInputProps = TextInputProps & {
  /** The text field itself, so that a screen can focus it. */
  ref?: Ref<TextInput>;
  label?: string;
  infotip?: string;
  isFocused?: boolean;
  error?: string;
  isSecureEntry?: boolean;
  disabled?: boolean;
  hide?: boolean;
  tooltipConfig?: TooltipConfig;
  /** Shown on top of the field, at its end. */
  atEnd?: ReactNode;
};

const besideTooltip = { paddingRight: 40 };

/** The text field with a label that all forms use. Other props are passed to the text field and override its own. */
export function FormTextInput({
  label,
  infotip,
  isFocused,
  error,
  isSecureEntry,
  onChangeText,
  disabled,
  placeholder,
  hide,
  tooltipConfig,
  atEnd,
  ...input
}: FormTextInputProps) {
  const noteId = useId();
  useUnsavedText(input.value);
  return (
    <StyledInputContainer hide={hide}>
      {!!label && <Typography variant="bodyNormalBold">{label}</Typography>}
      <ShadowView>
        <TextInput
          style={[
            disabled ? FormInputStyles.disabledInputStyles : FormInputStyles.inputStyles,
            tooltipConfig && besideTooltip,
          ]}
          secureTextEntry={isSecureEntry}
          onChangeText={onChangeText}
          editable={!disabled}
          placeholder={placeholder}
          placeholderTextColor="#999"
          aria-label={label || placeholder}
          aria-disabled={disabled}
          aria-invalid={!!error}
          aria-describedby={noteId}
          // As in any web page, a text that was refused after Enter can be typed again at once.
          blurOnSubmit={device.platform === 'web' ? false : undefined}
          {...input}
        />
        {tooltipConfig && <TooltipButton config={tooltipConfig} style={FormInputStyles.tooltipStyles} />}
        {atEnd}
      </ShadowView>
      <Infotip id={noteId} error={error} infotip={infotip} isFocused={isFocused} />
    </StyledInputContainer>
  );
}

export default FormTextInput;
