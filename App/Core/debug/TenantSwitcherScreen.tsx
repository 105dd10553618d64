import { useForm } from 'react-hook-form';
import { View } from 'react-native';
import { Button } from '../../Components/buttons/Button';
import { ControllerInput } from '../../Components/forms/ControllerInput';
import { ControllerRadioGroup } from '../../Components/forms/ControllerRadioGroup';
import { AppConfig } from '../../Config/AppConfig';
import { errors } from '../../Platform/errors';
import { restart } from '../../Platform/restart';

type Fields = { pin: string; tenantRadio?: string };

/** If no PIN is configured, the switcher can't be opened, not even with an empty one. */
const opensSwitcher = (pin: string) =>
  Boolean(pin.trim() && AppConfig.TENANT_SWITCHER_PIN) && Number(pin) === Number(AppConfig.TENANT_SWITCHER_PIN);

/** Lets testers sign in to another organisation's tenant. The app restarts with it. */
export function TenantSwitcherScreen() {
  const tenants = AppConfig.HOST_OVERRIDES ?? {};
  const inForce = Object.keys(tenants).find((label) => tenants[label]?.AUTH0_CLIENT_ID === AppConfig.AUTH0_CLIENT_ID);
  const { control, handleSubmit, watch } = useForm<Fields>({ defaultValues: { pin: '', tenantRadio: inForce } });

  const submit = handleSubmit(async ({ tenantRadio }) => {
    const tenant = tenantRadio === undefined ? undefined : tenants[tenantRadio];
    if (!tenant) return;
    try {
      await AppConfig.overrideKey('AUTH0_CLIENT_ID', tenant.AUTH0_CLIENT_ID);
      await AppConfig.overrideKey('AUTH0_WEB_CLIENT_ID', tenant.AUTH0_WEB_CLIENT_ID);
      await AppConfig.overrideKey('AUTH0_CONNECTION', tenant.AUTH0_CONNECTION);
    } catch (error) {
      errors.captureException(error);
      return;
    }
    restart();
  });

  if (!opensSwitcher(watch('pin'))) {
    return (
      <ControllerInput control={control} name="pin" label="Enter PIN" testID="pinInput" keyboardType="phone-pad" />
    );
  }
  return (
    <View>
      <ControllerRadioGroup
        control={control}
        name="tenantRadio"
        label="Pick a Tenant"
        testID="tenantRadio"
        options={Object.keys(tenants).map((label) => ({ label, value: label }))}
      />
      <Button title="Submit" testID="tenantSubmit" widthVariant="full" style={{ marginTop: 16 }} onPress={submit} />
    </View>
  );
}

export default TenantSwitcherScreen;
