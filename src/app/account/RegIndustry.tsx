import React from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/base/Icon';
import { Touch } from '@/components/base/Touch';
import type { PageProps } from '@/components/page/pageProps';
import { role } from '@/components/theme';
import { editions } from './signUpLists';
import { SignUpPage } from './SignUpPage';

/** The first step of a company's sign-up. The company's industry decides which edition is offered first. */
export default function RegIndustry({ navigation }: PageProps): React.ReactNode {
  return (
    <SignUpPage title="选择行业" step={0} onBack={navigation.goBack}>
      {editions.map(({ industry, description, registrationType }) => (
        <Touch
          key={registrationType}
          accessibilityRole="button"
          onPress={() => navigation.navigate('RegAccount', { registrationType })}
          style={styles.card}
        >
          <View style={styles.texts}>
            <Text style={styles.title}>{industry}</Text>
            <Text style={styles.text}>{description}</Text>
          </View>
          <Icon name="back" style={styles.icon} />
        </Touch>
      ))}
    </SignUpPage>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: 8,
    marginTop: 8,
    padding: 16,
    borderRadius: 12,
    backgroundColor: role.surface,
  },
  texts: { flex: 1 },
  title: { fontSize: 18, lineHeight: 24, fontWeight: '600', color: role.ink },
  text: { marginTop: 4, fontSize: 14, lineHeight: 19, color: role.quiet },
  icon: { fontSize: 18, color: role.edge, transform: [{ rotate: '180deg' }] },
});
