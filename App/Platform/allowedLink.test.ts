import { isAllowedLink } from './allowedLink';

test.each([
  'https://example.org/a?b=c#d',
  'HTTP://example.org',
  'mailto:care@example.org?subject=Hi',
  'tel:+15145550100',
  'sms:+15145550100',
  'market://details?id=co.tessarin.member',
  'itms-apps://apps.example.org/app/id1',
  'tessarin://conversation?channelId=ep1',
])('opens %j', (url) => expect(isAllowedLink(url)).toBe(true));

test.each([
  'javascript:alert(1)',
  ' javascript:alert(1)',
  'JAVASCRIPT:alert(1)',
  'java\nscript:alert(1)',
  '\u0001javascript:alert(1)',
  'javascript\t:alert(1)//https://example.org',
  'data:text/html,<script>alert(1)</script>',
  'file:///etc/passwd',
  'blob:https://example.org/1',
  'intent://example.org#Intent;scheme=https;end',
  '//example.org',
  '/path?next=https://example.org',
  '',
])('refuses %j', (url) => expect(isAllowedLink(url)).toBe(false));
