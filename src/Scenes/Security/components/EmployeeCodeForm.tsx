/*
 * Draws a form whose text belongs to its owner: each change goes out through `onCodeChange` and
 * comes back as `code`.
 */
import { StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { FormTextField } from '@/components/FormTextField';
import { Text } from '@/components/Text';
import { Space } from '@/core/theme';
import { fill } from '@/localisation/fill';
import { useScreenTexts } from '@/localisation/l';

interface EmployeeCodeFormProps {
  /**
   * Left out, it counts as empty, which keeps the form from being submitted.
   */
  code?: string;
  instanceName: string;
  onCodeChange: (code: string) => void;
  onSubmit: () => unknown;
}

/** Asks for the code that ties a person to a company. */
export function EmployeeCodeForm({ code = '', instanceName, onCodeChange, onSubmit }: EmployeeCodeFormProps) {
  const { Account, Common } = useScreenTexts();
  // The return key and the button share one condition, a code that isn't empty. Nothing is
  // trimmed, so a single space is enough to pass.
  return (
    <View style={styles.form}>
      <Text isBold style={styles.message}>
        {fill(Account.msg_EnterEmployeeCode, instanceName)}
      </Text>
      <FormTextField
        autoFocus
        autoCorrect={false}
        value={code}
        placeholder={Account.lbl_EmployeeCode}
        returnKeyType="done"
        onChange={onCodeChange}
        onSubmit={() => code !== '' && onSubmit()}
      />
      <Button text={Common.btn_Next} isDisabled={code === ''} onPress={onSubmit} style={styles.button} />
    </View>
  );
}

/**
 * The automatic top margin pushes the button to the bottom of the form.
 */
const styles = StyleSheet.create({
  form: { flex: 1 },
  message: { textAlign: 'center', marginBottom: Space.size2x },
  button: { marginTop: 'auto', paddingVertical: Space.size2x },
});
