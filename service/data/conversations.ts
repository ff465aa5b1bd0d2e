/** What colleagues wrote to each other before the demo began: who of the two, and the text. */
export type Line = [who: 0 | 1, text: string];

/**
 * The position in this list matters. `seedChats` takes entry 2 * (step - 1), or the one after it,
 * where step is how far apart the two people stand in the list of colleagues. Steps go up to 4, so
 * exactly the entries 0 to 7 can be picked: a ninth would not appear, and a missing one would
 * leave chats empty. Ava and Mia are 3 apart, which gives 4 + floor(8 / 3) % 2 = 4, the chat about
 * the late ferry. Speaker 0 is the earlier colleague of the pair, here Ava.
 */
export const dialogues: Line[][] = [
  [
    [0, 'Hi! Could you take my Friday evening? My sister is visiting.'],
    [1, 'Friday works for me, but only until nine.'],
    [0, 'That is perfect, thank you so much!'],
    [1, 'No worries. I have asked the manager to change the roster.'],
  ],
  [
    [1, 'The coffee machine is leaking again 😩'],
    [0, 'Oh no. Did you call the service?'],
    [1, 'Yes, they will be here at 7:30 tomorrow. Can you let them in?'],
  ],
  [
    [0, 'Did you find a pair of black gloves in the staff room?'],
    [1, 'I did! They are in the top drawer.'],
    [0, 'You are a star ⭐'],
  ],
  [
    [1, 'Reminder: the fire drill is at ten. Everybody meets at the back gate.'],
    [0, 'Got it.'],
    [1, 'Please tell the others on your shift.'],
    [0, 'Will do.'],
    [1, 'Thanks!'],
  ],
  [
    [0, 'Running ten minutes late, the ferry is delayed.'],
    [1, 'All good, it is quiet here. See you soon.'],
  ],
  [
    [1, 'Welcome to the team! If you have any questions about the app, just ask me.'],
    [0, 'Thank you! How do I swap a shift?'],
    [1, 'Ask a colleague first, then tell the manager. I will show you before lunch.'],
    [0, 'Great, see you there.'],
    [1, 'By the way, lunch for staff is at half past eleven. There is always something without meat, too.'],
  ],
  [
    [0, 'Who has the key to the cellar?'],
    [1, 'Hanging behind the office door.'],
  ],
  [
    [1, 'Are you coming to the staff party on Saturday?'],
    [0, 'Of course! Shall I bring anything?'],
    [1, 'A salad would be great. We are about twenty.'],
  ],
];

/** A long-standing chat repeats itself. */
export const smallTalk = [
  'Good morning!',
  'Morning! How was your weekend?',
  'Lovely, we went to the beach. And yours?',
  'Quiet, which was just what I needed.',
  'Can you check the delivery when it comes?',
  'Sure. Are we still short of oat milk?',
  'Yes, I ordered two boxes more than usual, so that we get through the long weekend without a run to the shop.',
  'Perfect 👍',
  'The new menu is up on the board.',
  'Looks good! I will learn it on my break.',
  'See you tomorrow.',
  'Bye!',
];

/** What everything in that chat came after. */
export const firstWords = 'Today is my first day! Where do I find you?';

/**
 * Unlike a `Line`, these name no speaker and belong to no dialogue, so each must make sense alone
 * after almost any message.
 */
export const replies = [
  'Sounds good!',
  'Thanks for letting me know 👍',
  'I will have a look and come back to you.',
  'Perfect, see you then.',
];

/**
 * Kept apart from `replies` because a yes fits only after a question, while the texts above also
 * fit after a plain statement.
 */
export const answerToQuestion = 'Yes, that works for me.';

/** News of the company, the newest first. */
export const news: [title: string, text: string][] = [
  [
    'Your roster is published',
    'The roster for next week is ready. Please tell your manager by Friday if something does not fit.',
  ],
  [
    'New parking rules',
    'From the first of the month you need a permit to park behind the building. Apply at https://parking.example/permits or write to parking@example.com.',
  ],
  ['Payslip ready', 'Your latest payslip can be seen in the app.'],
  ['Leave approved', 'Your leave request has been approved. Enjoy your time off!'],
  [
    'First-aid course',
    'There are three places left in the first-aid course. Call +61 2 5550 0199 to book yours.',
  ],
  ['Timesheet authorised', 'Your timesheet of last week has been authorised.'],
  ['Uniforms', 'New shirts have arrived. Pick yours up at the office before your next shift.'],
];
