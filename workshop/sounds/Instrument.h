#pragma once

namespace workshop::sounds {

// The instruments of General MIDI that suit the game, each with its number there.
enum class Instrument {
  Piano = 0,
  ElectricPiano = 4,
  Celesta = 8,
  Glockenspiel = 9,
  MusicBox = 10,
  Vibraphone = 11,
  Marimba = 12,
  Xylophone = 13,
  Accordion = 21,
  Guitar = 24,
  Bass = 32,
  Pizzicato = 45,
  Harp = 46,
  Strings = 49,
  Horn = 60,
  Oboe = 68,
  Bassoon = 70,
  Clarinet = 71,
  Flute = 73,
  Ocarina = 79,
  Kalimba = 108,
  SteelDrum = 114,
  Woodblock = 115,
  // A kit, whose notes are its drums.
  Drums = 128,
};
BOOST_DESCRIBE_ENUM(Instrument, Piano, ElectricPiano, Celesta, Glockenspiel, MusicBox, Vibraphone, Marimba, Xylophone,
                    Accordion, Guitar, Bass, Pizzicato, Harp, Strings, Horn, Oboe, Bassoon, Clarinet, Flute, Ocarina,
                    Kalimba, SteelDrum, Woodblock, Drums)

}  // namespace workshop::sounds
