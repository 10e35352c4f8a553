import React from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import type { PageProps } from '@/components/page/pageProps';
import { color } from '@/components/theme';
import { editions } from './signUpLists';
import { SignUpPage } from './SignUpPage';

/** The first step of a company's sign-up: what it does decides which edition is offered first. */
export default function RegIndustry({ navigation }: PageProps): React.ReactNode {
  return (
    <SignUpPage title="选择行业" step={0} onBack={navigation.goBack}>
      {editions.map(({ industry, description, registrationType }) => (
        <Pressable
          key={registrationType}
          accessibilityRole="button"
          onPress={() => navigation.navigate('RegAccount', { registrationType })}
          style={({ pressed }) => [styles.card, pressed && styles.pressed]}
        >
          <View style={styles.texts}>
            <Text style={styles.title}>{industry}</Text>
            <Text style={styles.text}>{description}</Text>
          </View>
          <Icon name="back" style={styles.icon} />
        </Pressable>
      ))}
    </SignUpPage>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 16,
    marginTop: 14,
    padding: 20,
    borderRadius: 12,
    backgroundColor: color.white,
  },
  pressed: { opacity: 0.7 },
  texts: { flex: 1 },
  title: { fontSize: 17, lineHeight: 24, fontWeight: '600', color: color.black2 },
  text: { marginTop: 4, fontSize: 13, lineHeight: 19, color: color.gray3 },
  icon: { fontSize: 18, color: color.gray, transform: [{ rotate: '180deg' }] },
});
