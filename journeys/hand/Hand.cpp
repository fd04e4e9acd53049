/*
 * Turns lines of text into touches, pictures, sounds and changes of the backend. `Follow` cuts a
 * line at each semicolon, and `Do` looks up the first word in the table of `Deeds` and hands the
 * remaining words to the function found there. What a deed has to tell gathers in `_said` through
 * `Say` and is returned once the line is done. A deed that can't go on throws, which ends its line
 * but leaves the hand ready for the next one. `_finger` outlasts a deed, so that `move` can go on
 * from where `press` or an earlier move ended.
 */
#include "journeys/hand/Hand.h"

#include "engine/base/ParseNumber.h"
#include "engine/data/Records.h"
#include "engine/draw/Quality.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/sound/Vorbis.h"
#include "engine/sound/Waveform.h"
#include "game/minigames/frame/shell/GameShell.h"
#include "journeys/player/Games.h"
#include "journeys/player/Sight.h"

namespace journeys {

namespace {

// For nothing but spaces the first search finds no place, and `min` turns that into the whole
// length. The second search then finds none either, and its result plus 1 wraps round to 0, so the
// answer is empty.
std::string_view Trim(std::string_view text) {
  text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
  return text.substr(0, text.find_last_not_of(' ') + 1);
}

// Of either match-three.
void EndTheLevel(Player& player, bool wins) {
  // Filled in by the condition below. If it is still null after the wait, it was the other
  // match-three that was found.
  Ref<minigames::match3earlier::EntryPoint> earlier;
  player.WaitUntil("there is a board", [&] {
    earlier = The<World>().Find<minigames::match3earlier::EntryPoint>();
    if (!earlier) return bool(The<World>().Find<match3::EntryPoint>());
    return earlier->RunningLevel() && !player.SeesNow("GlobalUI/Loading");
  });
  if (!earlier) return wins ? WinTheLevel(player) : LoseTheLevel(player);
  using enum match3::BotTemper;
  PlayTheEarlierLevel(player, earlier, [&] { player.Frame(0.05s); }, wins ? Decent : Hopeless);
}

}  // namespace

// What follows the name of a deed.
class Hand::Words {
 public:
  // Keeps a view and no copy, so the line given to `Follow` has to outlive it.
  explicit Words(std::string_view text) : _left(Trim(text)) {}

  // The last word has no space behind it, and `substr` then takes everything that is left. Once
  // nothing is left, each further call returns an empty word.
  std::string_view Next() {
    auto word = _left.substr(0, _left.find(' '));
    _left = Trim(_left.substr(word.size()));
    return word;
  }
  // The fallback is for a missing word alone. One that can't be read throws in spite of it, so
  // "wait a minute" fails instead of waiting for the usual second.
  float Number(std::optional<float> otherwise = {}) {
    auto word = Next();
    if (word.empty() && otherwise) return *otherwise;
    auto number = ParseNumber<float>(word);
    if (!number) throw ArgumentError(fmt::format("'{}' is no number", word));
    return *number;
  }
  Seconds Time(float otherwise) { return Seconds(Number(otherwise)); }
  // Keeps the spaces between the words, for names, quoted texts and JSON that have some.
  std::string Rest() { return std::string(std::exchange(_left, {})); }
  Json RestAsJson() { return Json::parse(Rest()); }

 private:
  std::string_view _left;
};

// One row of the table. `Do` is a plain function pointer, so its lambda can't capture anything and
// gets what it needs through the hand and the words.
struct Hand::Deed {
  std::string_view Name, Wants, Explanation;
  void (*Do)(Hand& hand, Words& words);
};

// Built at the first call and kept. The order of the rows is the order in which `Help` lists them.
const std::vector<Hand::Deed>& Hand::Deeds() {
  static const std::vector<Deed> deeds{
      {"tap", "X Y [SECONDS]", "holds a finger there so long",
       [](Hand& hand, Words& words) {
         hand._player.Game().Press(hand.ReadPoint(words));
         hand._player.Wait(words.Time(0.06f));
         hand._player.Game().Release();
       }},
      {"drag", "X Y X Y [SECONDS]", "from the first point to the second",
       [](Hand& hand, Words& words) {
         // `MoveTo` starts from `_finger`, so it has to be set to where the finger went down.
         hand._player.Game().Press(hand._finger = hand.ReadPoint(words));
         // Read in a statement of its own, since C++ doesn't fix the order in which the arguments
         // of a call are evaluated, and the time might otherwise take the words of the point.
         Vec2 end = hand.ReadPoint(words);
         hand.MoveTo(end, words.Time(0.3f));
         hand._player.Game().Release();
       }},
      {"press", "X Y", "puts a finger down and leaves it there",
       [](Hand& hand, Words& words) { hand._player.Game().Press(hand._finger = hand.ReadPoint(words)); }},
      {"move", "X Y [SECONDS]", "moves that finger",
       [](Hand& hand, Words& words) {
         Vec2 place = hand.ReadPoint(words);
         hand.MoveTo(place, words.Time(0.2f));
       }},
      {"release", "", "and lifts it", [](Hand& hand, Words&) { hand._player.Game().Release(); }},
      {"pinch", "FACTOR [SECONDS]", "spreads two fingers to so many times their distance; 0.5 goes back from the town",
       [](Hand& hand, Words& words) {
         float factor = words.Number();
         hand.Pinch(factor, words.Time(0.3f));
       }},
      {"touch", "TARGET", "taps a thing by its name, or a text in quotes, once it is at rest",
       [](Hand& hand, Words& words) {
         auto target = words.Rest();
         // The check of the size keeps a single quote mark from counting as both the opening and
         // the closing one. "Play" in quotes has six characters, of which the four in the middle
         // are looked for.
         bool isText = target.size() > 1 && target.front() == '"' && target.back() == '"';
         hand._player.Tap(isText ? Text(target.substr(1, target.size() - 2)) : Target(target));
       }},
      {"wait", "[SECONDS]", "lets them pass", [](Hand& hand, Words& words) { hand._player.Wait(words.Time(1)); }},
      {"linger", "[SECONDS]", "lets them pass in a few long frames, until dusk comes for instance",
       [](Hand& hand, Words& words) {
         constexpr Seconds LongFrame = 250ms;
         // The usual minute takes 240 frames. A time that doesn't divide evenly is rounded up: 0.6
         // s takes three frames, which is 0.75 s.
         for (Seconds left = words.Time(60); left > 0s; left -= LongFrame) hand._player.Frame(LongFrame);
       }},
      {"wheel", "NOTCHES", "turns it over the middle of the screen: upwards to come closer",
       [](Hand& hand, Words& words) {
         constexpr int Frames = 20;
         float notches = words.Number();
         hand._player.Game().Move(Vec2(The<Screen>().Size()) / 2.0f);
         for (int frame = 0; frame < Frames; ++frame) {
           // Spread evenly over the frames: 3 notches become 0.15 in each of the 20.
           The<Input>().Turn({0, notches / Frames});
           hand._player.Frame();
         }
         hand._player.Wait(2s);
       }},
      {"read", "", "tells what texts and buttons can be seen", [](Hand& hand, Words&) { hand.Say(DescribeScreen()); }},
      {"picture", "[NAME]", "takes one",
       [](Hand& hand, Words& words) {
         auto name = words.Rest();
         hand.TakePicture(name.empty() ? "picture" : name);
       }},
      {"film", "[PICTURES] [SECONDS]", "takes so many, with so much time between each two",
       [](Hand& hand, Words& words) {
         int pictures = int(words.Number(8));
         hand.TakeFilm(pictures, words.Time(0.1f));
       }},
      {"sound", "", "keeps what there was to hear since the last time", [](Hand& hand, Words&) { hand.SaveSound(); }},
      {"link", "ADDRESS", "sends it from the host, such as game/miniGame/stack",
       [](Hand& hand, Words& words) { hand._player.Host().SendDeepLink("solvarn://" + words.Rest()); }},
      {"panel", "", "opens or closes the host's panel for developers",
       [](Hand& hand, Words&) { hand._player.Press(Key::F1); }},
      {"leave", "[SECONDS]", "puts the game away for so long",
       [](Hand& hand, Words& words) { hand._player.LeaveFor(words.Time(5)); }},
      {"match3", "win|lose", "has a bot end the level on the board",
       [](Hand& hand, Words& words) { EndTheLevel(hand._player, words.Next() != "lose"); }},
      {"arcade", "play|stop|win|lose",
       "has a bot play the race, the robot's run, the tower or the dance, or ends a level of any arcade game",
       [](Hand& hand, Words& words) { hand.PlayArcade(words.Next()); }},
      {"restart", "[HOURS]", "ends the game, and starts it so much later",
       [](Hand& hand, Words& words) {
         // The bot and the ear both belong to the running game, so they go before it ends. The ear
         // is then made anew from the game that runs after the restart, while the bot stays away
         // until it is asked for again.
         hand.PlayArcade("stop");
         hand._ear.reset();
         // Rounded to whole seconds: 1.5 hours are 5400 of them, and without a number no time
         // passes.
         hand._player.Crash(std::chrono::seconds(std::lround(words.Number(0) * 3600)));
         hand._ear.emplace(hand._player.Game());
       }},
      {"turn", "WIDTH HEIGHT", "gives the screen another size",
       [](Hand& hand, Words& words) {
         int width = int(words.Number()), height = int(words.Number());
         The<Screen>().SetSize({width, height});
         hand._player.Frame();
       }},
      {"quality", "LEVEL", "draws as on a device that is weak (0), middling (1) or strong (2)",
       [](Hand&, Words& words) { The<Quality>().SetLevel(int(words.Number())); }},
      {"slow", "[SECONDS]", "has every answer of the backend come so late",
       [](Hand& hand, Words& words) {
         hand._player.Servers().Break({.Route = "*", .How = Fault::Kind::Slow, .Seconds = words.Number(5)});
       }},
      {"spoil", "FAULT", R"(spoils answers of the backend: {"Route": "v2/*", "How": "Error"})",
       [](Hand& hand, Words& words) { hand._player.Servers().Break(FromJson<Fault>(words.RestAsJson())); }},
      {"storm", "[SEED]", "begins bad weather",
       [](Hand& hand, Words& words) { hand._player.Servers().Weather().BeginStorm(uint32_t(words.Number(1))); }},
      {"fair", "", "ends all that",
       [](Hand& hand, Words&) {
         // Faults and weather are set apart from each other, by `slow` or `spoil` and by `storm`,
         // so each needs its own end.
         hand._player.Servers().Repair();
         hand._player.Servers().Weather().ClearUp();
       }},
      {"give", "LOOT", R"(gives the player something: {"Coins": 500})",
       [](Hand& hand, Words& words) { hand._player.Servers().Give(words.RestAsJson()); }},
      {"change", "STATE", R"(changes what the backend knows of the player: {"Wallet": {"Coins": 5}})",
       [](Hand& hand, Words& words) { hand._player.Servers().Change(words.RestAsJson()); }},
      {"state", "[KIND]", "tells it",
       [](Hand& hand, Words& words) {
         auto state = hand._player.Servers().State();
         auto kind = words.Rest();
         hand.Say((kind.empty() ? state : state.at(kind)).dump(1));
       }},
      {"help", "", "tells all this", [](Hand& hand, Words&) { hand.Say(Help()); }},
  };
  return deeds;
}

// The ear listens from here on, so the first `sound` reaches back to the making of the hand. The
// player is kept by reference and has to outlive it.
Hand::Hand(Player& player, std::filesystem::path folder) : _player(player), _folder(std::move(folder)) {
  std::filesystem::create_directories(_folder);
  _ear.emplace(player.Game());
}

std::string Hand::Help() {
  std::string help = "Points are in pixels from the upper left corner. Several deeds in a line have ; between them.\n";
  // The widths pad but don't cut. A name of up to 7 characters and wants of up to 21 leave a gap
  // before the next column.
  for (auto& deed : Deeds()) help += fmt::format("{:8}{:22}{}\n", deed.Name, deed.Wants, deed.Explanation);
  return help;
}

// Deeds that came before a failing one stay done and what they said is kept, while those after it
// are skipped.
std::string Hand::Follow(std::string_view line) {
  _said.clear();
  try {
    while (!line.empty()) {
      auto deed = line.substr(0, line.find(';'));
      // The 1 is for the semicolon, which the last deed lacks, hence `min`: of "tap 1 2;read"
      // first 8 characters go, and then 4 instead of 5. Since the cut is made before a deed is
      // looked at, no argument can contain a semicolon.
      line.remove_prefix(std::min(deed.size() + 1, line.size()));
      if (!Trim(deed).empty()) Do(Words(deed));
    }
  } catch (const std::exception& failure) {
    Say(failure.what());
  }
  // Asked for once after the whole line, even after a failure, so these errors can come from any
  // of its deeds.
  for (auto& error : _player.Game().TakeErrors()) Say("The game has logged an error: " + error);
  return std::exchange(_said, {});
}

// Words that a deed doesn't ask for are ignored.
void Hand::Do(Words words) {
  auto name = words.Next();
  auto deed = std::ranges::find(Deeds(), name, &Deed::Name);
  if (deed == Deeds().end()) throw ArgumentError(fmt::format("What is '{}'? There is help.", name));
  deed->Do(*this, words);
  // What follows from it is there to be seen.
  _player.Frame();
}

// Ends each text with a line break, unless it brings its own as `Help` does.
void Hand::Say(std::string_view words) {
  _said += words;
  if (!words.ends_with('\n')) _said += '\n';
}

// Turns the vertical axis round, as the game counts from the bottom: on a screen 800 high, 700
// down becomes 100. The two numbers are read in one declaration, which keeps right before down.
Vec2 Hand::ReadPoint(Words& words) const {
  float right = words.Number(), down = words.Number();
  return {right, float(The<Screen>().Height()) - down};
}

// Takes sixty steps for a second, so 0.3 s are 18 moves. There is at least one, so that a time of
// 0 still arrives. `_finger` follows each step and is where the next move starts.
void Hand::MoveTo(Vec2 place, Seconds time) {
  int frames = std::max(1, int(std::lround(time.count() * 60)));
  Vec2 start = _finger;
  for (int i = 1; i <= frames; ++i) _player.Game().Move(_finger = start + (place - start) * (float(i) / float(frames)));
}

// The wider end of the gesture is at 0.8 of half the screen's width from the middle, whichever way
// it goes. With a width of 400 that is 160: a factor of 2 goes from 80 to 160, and 0.5 from 160 to
// 80. The factor has to be above zero, as it is raised to fractional powers.
void Hand::Pinch(float factor, Seconds time) {
  Vec2 middle = Vec2(The<Screen>().Size()) / 2.0f, wide{middle.x * 0.8f, 0};
  Vec2 start = factor > 1 ? wide / factor : wide;
  auto& game = _player.Game();
  game.Press(middle - start, 0);
  game.Press(middle + start, 1);
  int frames = std::max(1, int(std::lround(time.count() * 60)));
  for (int i = 1; i <= frames; ++i) {
    // Equal steps of the exponent change the distance by the same ratio in each frame: for a
    // factor of 4, half the way is twice the distance.
    Vec2 aside = start * std::pow(factor, float(i) / float(frames));
    game.Move(middle - aside, 0);
    game.Move(middle + aside, 1);
  }
  game.Release(1);
  game.Release(0);
}

void Hand::TakePicture(const std::string& name) {
  auto file = _folder / (name + ".png");
  // `Picture` gets the path without the ending and adds it itself, while the path that is said has
  // it.
  _player.Picture((_folder / name).string());
  Say(file.string());
}

// Two digits keep the names in order up to 99. The gap also follows the last picture.
void Hand::TakeFilm(int pictures, Seconds gap) {
  for (int i = 1; i <= pictures; ++i) {
    TakePicture(fmt::format("film-{:02}", i));
    _player.Wait(gap);
  }
}

// Any bot is stopped first, whatever is asked. `stop` returns before the shell is looked for, so
// `restart` can use it without an arcade game. Of the remaining words, all but `play` and `lose`
// count as a win.
void Hand::PlayArcade(std::string_view how) {
  // The callback goes before the bot, as it would otherwise reach into an empty optional at the
  // next frame.
  _player.OnFrame({});
  _arcadeBot.reset();
  if (how == "stop") return;
  auto shell = minigames::frame::GameShell::Current();
  if (!shell) throw ArgumentError("There is no arcade game");
  if (how != "play") return void(shell->Finish(how != "lose"));
  _arcadeBot.emplace();
  _player.OnFrame([this](Seconds) { _arcadeBot->Move(); });
}

void Hand::SaveSound() {
  auto file = _folder / "sound.ogg";
  // Each call writes over the same file. The stream is a temporary that closes at the end of this
  // statement, so the file is complete before its path is said.
  std::ofstream(file, std::ios::binary) << EncodeVorbis(_ear->TakeHeard());
  Say(file.string());
}

}  // namespace journeys
