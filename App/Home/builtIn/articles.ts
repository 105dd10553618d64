/** The texts of the articles in the home's carousel. Pressing one opens a page of the content service. */

export const burnoutStages = `Burnout rarely arrives in a day. It builds up over months, often in people who care about their work and do it well. Knowing its stages helps you to notice where you stand, and to turn back early, when turning back is easiest.

The World Health Organization describes burnout as the result of stress at work that has not been managed.[1] It has three sides: exhaustion, a growing distance from the work or a bitter view of it, and the feeling of getting nothing done.[2] It is not an illness of its own, and it is not a weakness. It says as much about the work as about the person.

## The five stages

People go through them at their own pace, and not always in this order.[3]

### 1. The honeymoon

A new job, a new project, a new role. You have energy to spare, say yes to a lot, and enjoy being needed. Nothing is wrong with that. But this is when habits form: the skipped lunch, the laptop in the evening, the weekend that is only for catching up.

### 2. The first strain

Some days are harder than others. You sleep less well, forget small things, are short with people you like. Work follows you home. A headache or a tense neck may come along. Most of us know this stage, and leave it again when things calm down.

### 3. Constant stress

Now the hard days are the rule. You are tired when you get up. Deadlines slip, or you keep them at a price. You withdraw from friends, lose interest in what used to please you, and perhaps drink more coffee by day and more wine by night. Colds stay longer than they used to.

### 4. Burnout

It no longer goes on as before. Exhaustion does not lift after a free weekend. You feel empty, doubt yourself, and look at your work, or at everything, with indifference. The body speaks up: the stomach, the head, the heart, the back. This is the time to get help, not to pull yourself together.

### 5. Burnout as a way of life

When nothing changes, the tiredness stays, and sadness may stay with it. Burnout and depression resemble each other and can occur together. A professional can tell them apart, and treat both.

## What protects you

You cannot always choose your workload. You can often choose more than it seems at first.

- **Keep an end to the day.** Choose a time at which work stops, and something that marks it: a walk, a change of clothes, music.
- **Take your breaks.** Short ones, often, away from the screen. Energy is easier to keep than to win back.
- **Guard your sleep.** Go to bed and get up at regular times, and leave the phone in another room.
- **Move.** A brisk walk counts. It lowers tension on the day itself, and lifts your mood over weeks.
- **Say no to one thing.** Before you take something on, ask what it replaces.
- **Stay in touch.** People who have someone to talk to at work bear more, and bear it more lightly.

## Talk about it at work

Stress at work grows out of six things above all: too much to do, too little say, too little thanks, a poor atmosphere, unfairness, and work that goes against what you believe in.[2] Which of them weighs on you most? Take that one to your manager, with a suggestion. "I can finish two of these three by Friday. Which ones?" is easier to answer than "I can't go on."

If you lead a team yourself, ask people how they are when there is time for a real answer. And go home on time: they notice.

## The way back

If you recognise yourself in the later stages, be patient. Recovery takes weeks or months, and it has an order.

1. **Rest first.** Sleep, eat, go outside. Nothing needs to be achieved. For many people this means time off work, which a health professional can discuss with you.
2. **Look back without blame.** What used up your strength? What gave it back to you? Write it down, since tired minds forget.
3. **Change something.** Going back to the same days leads back to the same place. Fewer hours for a while, other tasks, a rule for evenings: small changes that last are worth more than large ones that don't.
4. **Return in steps.** Begin with less than you think you can do. Agree beforehand on how you will notice that it is too much.

## When to get help

Talk to a professional if exhaustion has lasted longer than two weeks, if you have lost interest in almost everything, if you need alcohol or medication to get through the day, or if people around you are worried. You do not have to wait until it is "bad enough".

If you think about harming yourself, get help right away: call your local emergency number, or a crisis line. In Canada you can call or text 988 at any time.

## One small step today

Look at your calendar for next week. Find one hour that belongs to nobody, write your own name into it, and keep the appointment.

## References

1. World Health Organization. Burn-out an "occupational phenomenon": International Classification of Diseases. 2019.
2. Maslach C, Leiter MP. Understanding the burnout experience: recent research and its implications for psychiatry. World Psychiatry. 2016;15(2):103–111.
3. Veninga RL, Spradley JP. The Work/Stress Connection: How to Cope with Job Burnout. Boston: Little, Brown; 1981.
`;

export const creativity = `You don't have to be an artist to be creative. Whoever cooks without a recipe, hums a tune of their own, or finds a way to fit a bicycle into a hallway makes something that was not there before. It is good for you, and it doesn't need to be good.

## What happens when you make something

**Your attention comes to rest.** A drawing, a loaf of bread or a row of knitting asks for just enough care to leave no room for worries. Many people know the feeling of looking up and finding that an hour has passed.

**Your body calms down.** In one study, adults made something of their choice out of clay, paper or paint for 45 minutes. In three out of four of them, the level of the stress hormone cortisol was lower afterwards. Whether they had any experience made no difference.[1]

**The good mood lasts.** More than 600 young adults kept a diary for two weeks. On days after they had been creative, they felt more enthusiastic and more at ease with their lives than usual.[2] It was not the other way round: a good day did not make them more creative the next.

**You find words, or do without them.** Some things are hard to say. Writing, music and pictures give them a shape, and a shape can be looked at, put aside, or shown to someone.

The World Health Organization has gone through more than 900 publications on the arts and health. Taking part in the arts, it found, can help to prevent illness, to promote health, and to live with an illness over a person's whole life.[3] It replaces no treatment. It goes well with most.

## "But I'm not creative"

Hardly any child says this. Most of us learn it later, from a mark at school or a remark that stuck. Three thoughts that help:

- **Nobody has to see it.** A sketchbook that stays in a drawer is a whole sketchbook.
- **Bad is allowed.** Give yourself ten minutes to make the worst drawing you can. It is surprisingly difficult, and surprisingly funny.
- **Copying is a beginning.** Musicians play other people's songs first. So may you.

## Small ways to begin

### If you have five minutes

- Draw the mug in front of you without looking at the paper.
- Write three lines about today: one about something you saw, one about something you heard, one that is made up.
- Take a photo of something red. Tomorrow, of something round.

### If you have half an hour

- Cook with what is there. No recipe, no shopping.
- Put on a song and move to it, with the curtains drawn if you like.
- Write a letter that you will not send.
- Arrange a shelf, a table or a windowsill so that it pleases you.

### If you have an evening

- Try a class for beginners: pottery, singing, woodwork. Others are just as clumsy, which is half the fun.
- Mend something, and let the mending show.
- Make a present for someone, however small.

## Make room for it

**Keep it in sight.** A guitar on its stand gets played, one in its case does not. Leave paper and a pencil where your phone usually lies.

**Tie it to something you do anyway.** After the evening dishes, ten minutes of drawing. While the coffee brews, two lines in a notebook.

**Choose a limit.** One colour, one page, four chords. Limits make it easier to start, and often make the result more interesting.

**Stop while you still enjoy it.** You will come back more gladly than after you have squeezed out the last drop.

**Do it with others.** Choirs, quilting circles and drawing evenings give you two things at once: something made, and company.

## At work as well

Being creative is not only for free time. When you are stuck with a problem, put it aside for a while and do something simple with your hands, or take a walk. Ask yourself how you could make the problem worse, then turn the answers around. Collect ten ideas before you judge the first one. The seventh is often the one.

## When it feels hard

If you are going through a dark time, even a blank sheet can be too much. Then choose something that needs no decisions: a colouring page, a puzzle, a pattern to follow. And be kind to yourself when nothing comes. Rest is part of it.

If you have taken no pleasure in anything for more than two weeks, talk to a professional. It is a common sign that you need support, and support helps.

## One small step today

Choose one thing from the lists above, the one that made you smile. Do it badly. Then notice how you feel.

## References

1. Kaimal G, Ray K, Muniz J. Reduction of cortisol levels and participants' responses following art making. Art Therapy. 2016;33(2):74–80.
2. Conner TS, DeYoung CG, Silvia PJ. Everyday creative activity as a path to flourishing. The Journal of Positive Psychology. 2018;13(2):181–189.
3. Fancourt D, Finn S. What is the evidence on the role of the arts in improving health and well-being? A scoping review. Copenhagen: WHO Regional Office for Europe; 2019.
`;
