#pragma once

#include "journeys/week/Diary.h"

namespace journeys {

// A keen new player who pays nothing: they take what is given, buy what they can, do what missions ask, and play while
// there is energy. They complain in their diary when there is nothing to do or nothing to want, and throw `Failure`
// when a deed comes to nothing.
class Newcomer {
 public:
  explicit Newcomer(Hands& hands, std::function<void(const std::string&)> tell = {});

  // From the first steps on, in one sitting.
  void PlayFirstHour(TimeSpan length = std::chrono::hours(1));
  // A single deed, for who keeps the time themselves. Answers false when there was nothing to do.
  bool PlayOn();
  // The visits of the next day; the first time, those that are left of the first.
  void PlayDay();

  const journeys::Diary& Diary() const { return _diary; }

 private:
  void Visit();
  // These answer whether there was anything to do.
  bool DoNextThing();
  bool Claim();
  bool Collect();
  bool Buy();
  bool Rearrange();
  bool UseService();
  bool Play();
  bool Merge();

  void Buy(const Offer& offer);
  void Did(const std::string& deed);
  // Throws unless it holds.
  void Insist(bool holds, const std::string& expectation);
  void ReviewChapter();

  Hands& _hands;
  Outlook _outlook;
  journeys::Diary _diary;
  DateTime _firstMorning;
  // When they last paid in coins. What they save for may change with the missions.
  DateTime _savingSince;
  int _daysPlayed = 0, _purchasesSinceGame = 0;
  std::set<int64_t> _packsTried;
  DateTime _nextRound, _nextService, _nextMerging;
};

}  // namespace journeys
