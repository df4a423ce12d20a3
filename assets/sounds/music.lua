-- The nine tunes. Each has two strains of eight bars; the second ends on the chord that leads back to the first.
local tune = require("kit.band")

tune("Music/GamePlay1.mp3", {
  bpm = 118, style = "stroll",
  {
    lead = "marimba", chords = "C Am F G C Am G C",
    melody = [[E5 G5 - E5 C5:2 D5 E5 | A5:2 G5 E5:3 -:2 | F5 A5 - F5 C5:2 D5 F5 | G5:2 F5 D5:3 -:2 |
               E5 G5 - E5 C6:2 B5 G5 | A5:2 C6 A5:2 E5 G5:2 | D5 E5 F5 G5:2 B4 D5:2 | C5:4 -:4]],
  },
  {
    lead = "flute", chords = "F G Em Am Dm G C G",
    melody = [[A5:2 F5 A5 C6:2 A5:2 | B5:2 G5 A5 B5:3 - | G5:2 E5 G5 B5:2 G5:2 | A5:3 E5:3 -:2 |
               F5:2 D5 F5 A5:2 F5:2 | G5 F5 D5 B4 D5:2 G5:2 | E5:2 G5:2 C6:3 - | B5 A5 G5 F5 D5:2 -:2]],
  },
})

tune("Music/GamePlay2.mp3", {
  bpm = 138, style = "chase",
  {
    lead = "pluck", chords = "Am Am F G Am Dm E E",
    melody = [[A4 - A4 C5 E5:2 C5:2 | D5 C5 B4 A4:3 -:2 | F5 - F5 E5 C5:2 A4:2 | B4 C5 D5 G4:3 -:2 |
               E5 - E5 G5 A5:2 E5:2 | F5 E5 D5 A4:2 D5 F5:2 | E5:3 D5 B4:2 G#4:2 | B4:2 E5:2 -:4]],
  },
  {
    lead = "horn", chords = "C G Am Em F C Dm E",
    melody = [[E5:2 G5 E5 C5:2 E5:2 | D5:3 B4:3 -:2 | C5:2 E5 C5 A4:2 C5:2 | B4:3 G4:3 -:2 |
               A4 C5 F5:2 F5 E5 C5:2 | G4 C5 E5:2 G5:2 E5:2 | F5:2 E5 D5 A4:2 D5:2 | E5:2 G#4:2 B4:2 -:2]],
  },
})

tune("Music/GamePlay3.mp3", {
  bpm = 112, style = "island",
  {
    lead = "flute", chords = "F Bb C F Dm Bb C F",
    melody = [[A4 C5:2 F5:2 E5 F5:2 | D5:3 F5:3 -:2 | G4 C5:2 E5:2 D5 E5:2 | C5:3 A4:3 -:2 |
               D5 F5:2 A5:2 G5 F5:2 | F5:2 D5 Bb4:2 D5 F5:2 | G5:2 E5 C5:2 D5 E5:2 | F5:5 -:3]],
  },
  {
    lead = "marimba", chords = "Bb C Am Dm Gm C F C",
    melody = [[D5 F5:2 Bb5:2 A5 F5:2 | G5:3 E5:3 -:2 | C5 E5:2 A5:2 G5 E5:2 | F5:3 D5:3 -:2 |
               D5 G5:2 Bb5:2 A5 G5:2 | G5:2 E5 C5:2 E5 G5:2 | A5:2 F5 C5:2 F5 A5:2 | G5:3 C5:3 -:2]],
  },
})

tune("Music/GamePlay4.mp3", {
  bpm = 126, style = "bounce",
  {
    lead = "keys", chords = "D G D A Bm G A D",
    melody = [[F#5:2 D5 F#5 A5:2 F#5:2 | G5 F#5 E5 D5 B4:2 -:2 | A4 D5 F#5 A5 F#5:2 D5:2 | E5:4 - C#5 D5 E5 |
               F#5:2 D5 B4 F#5:2 D5:2 | G5 A5 B5:2 G5:2 D5:2 | E5 F#5 G5 E5 C#5:2 A4:2 | D5:4 -:4]],
  },
  {
    lead = "pluck", chords = "G A F#m Bm Em A D A",
    melody = [[B5:2 G5 B5 D6:2 B5:2 | C#6:2 A5 B5 C#6:2 -:2 | A5:2 F#5 A5 C#6:2 A5:2 | B5 A5 F#5 D5 B4:2 -:2 |
               G5:2 E5 G5 B5:2 G5:2 | A5 G5 E5 C#5 E5:2 A5:2 | F#5:2 A5:2 D6:2 A5:2 | C#6 B5 A5 G5 E5:2 -:2]],
  },
})

tune("Music/GamePlay5.mp3", {
  bpm = 104, style = "drift",
  {
    lead = "cosmic", chords = "Em C G D Em C Am B",
    melody = [[B4:3 E5:3 G5:2 | G5:3 E5:5 | D5:3 G5:3 B5:2 | A5:3 F#5:5 |
               G5:3 B5:3 G5:2 | E5:3 G5:3 E5:2 | C5:3 E5:3 A5:2 | F#5:4 D#5:4]],
  },
  {
    lead = "bell", chords = "Am D G C Am Em C B",
    melody = [[C5:3 E5:3 A5:2 | A5:3 F#5:5 | B5:3 G5:3 D5:2 | E5:3 G5:5 |
               A5:3 E5:3 C5:2 | B4:3 E5:3 G5:2 | E5:3 G5:3 C6:2 | B5:4 F#5:4]],
  },
})

tune("Music/GamePlay6.mp3", {
  bpm = 130, style = "bounce",
  {
    lead = "flute", chords = "G G C G Em A D G",
    melody = [[D5 C#5 D5 G5 B5:2 G5:2 | D5 C#5 D5 B4:3 -:2 | E5 D#5 E5 G5 C6:2 G5:2 | B5 A5 G5 D5:3 -:2 |
               E5 G5 B5 G5 E5:2 B4:2 | C#5 E5 A5 G5 E5:2 C#5:2 | D5 F#5 A5 C6 B5:2 A5:2 | G5:2 D5:2 G5:2 -:2]],
  },
  {
    lead = "bell", chords = "C D Bm Em C G A D",
    melody = [[G5 F#5 G5 E5 C6:2 G5:2 | A5 G#5 A5 F#5:3 -:2 | F#5 F5 F#5 B5 D6:2 B5:2 | B5 A5 G5 E5:3 -:2 |
               E5 G5 C6 G5 E5:2 C5:2 | D5 G5 B5 G5 D5:2 B4:2 | C#5 E5 A5 G5 E5:2 C#5:2 | F#5:2 A5:2 D5:2 -:2]],
  },
})

tune("Music/GamePlayKorBefore.mp3", {
  bpm = 100, style = "stroll",
  {
    lead = "keys", chords = "F Am Bb C F Dm C F",
    melody = [[C5:2 A4 C5 F5:3 G5 | E5:3 C5:3 -:2 | D5:2 Bb4 D5 F5:3 D5 | G5:3 E5:3 -:2 |
               A5:2 G5 F5 C5:3 F5 | A5:2 F5 D5:3 E5 F5 | G5:2 E5:2 C5:2 E5:2 | F5:5 -:3]],
  },
  {
    lead = "marimba", chords = "Bb C Am Dm Bb F Gm C",
    melody = [[D5:2 F5 Bb5 F5:3 D5 | E5:3 G5:3 -:2 | C5:2 E5 A5 E5:3 C5 | D5:3 F5:3 -:2 |
               F5:2 D5 F5 Bb5:3 A5 | A5:2 F5 C5:3 F5 A5 | Bb5:2 G5:2 D5:2 G5:2 | G5:2 E5:3 -:3]],
  },
})

tune("Music/GameWaitting.mp3", {
  bpm = 108, style = "island",
  {
    lead = "pluck", chords = "C Em F G Am Em F G",
    melody = [[G4 - C5 - E5:2 -:2 | B4 - E5 - G5:2 -:2 | A5 G5 F5 C5:2 A4 C5:2 | D5:4 -:4 |
               A4 - C5 - E5:2 -:2 | G5 - E5 - B4:2 -:2 | C5 D5 F5 A5:2 F5 C5:2 | D5:2 B4:2 -:4]],
  },
  {
    lead = "keys", chords = "Am F C G Am F Dm G",
    melody = [[E5 - C5 - A4:2 -:2 | F5 - C5 - A4:2 -:2 | G4 C5 E5 G5:2 E5 C5:2 | D5:4 -:4 |
               C5 - E5 - A5:2 -:2 | A5 - F5 - C5:2 -:2 | D5 E5 F5 A5:2 F5 D5:2 | B4:2 D5:2 -:4]],
  },
})

tune("Music/lobbyscene.mp3", {
  bpm = 122, style = "drift",
  {
    lead = "bell", chords = "A F#m D E A C#m D E",
    melody = [[E5 A5 C#6 A5 E5:2 -:2 | F#5 A5 C#6 A5 F#5:2 -:2 | D5 F#5 A5 D6 C#6:2 A5:2 | B5:3 G#5:3 -:2 |
               C#6 B5 A5 E5 A5:2 -:2 | G#5 E5 C#5 E5 G#5:2 -:2 | F#5 A5 D6:2 A5:2 F#5:2 | G#5:2 B5:2 E5:2 -:2]],
  },
  {
    lead = "marimba", chords = "D E C#m F#m Bm E A E",
    melody = [[F#5 A5 D6 A5 F#5:2 -:2 | G#5 B5 G#5 E5 B4:2 -:2 | E5 G#5 C#6 B5 G#5:2 E5:2 | A5:3 F#5:3 -:2 |
               D5 F#5 B5 F#5 D5:2 -:2 | E5 G#5 B5 G#5 E5:2 -:2 | C#6 B5 A5:2 E5:2 C#5:2 | B4:2 E5:2 G#5:2 -:2]],
  },
})
