const PhoneEnvironment = require('@react-native/jest-preset/jest/react-native-env');
const { atFixedMoment } = require('./clock');

module.exports = atFixedMoment(PhoneEnvironment);
