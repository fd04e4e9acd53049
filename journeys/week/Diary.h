#pragma once

#include "journeys/week/Outlook.h"

namespace journeys {

// What a newcomer has done and wanted, and what they have to complain of.
class Diary {
 public:
  // The first hour, or a day.
  struct Chapter {
    std::string Title;
    TimeSpan Played{};
    int Games = 0, Wins = 0;
    // In the merge-two game.
    int Orders = 0;
    int Purchases = 0, Missions = 0;
    // The longest that they have saved coins for one thing.
    TimeSpan LongestWish{};
    // At its end.
    int Level = 1, BoardLevel = 1;
    int Districts = 0, LeftToBuy = 0;
    backend::Loot Purse;
  };

  // `tell` hears each line as it is written.
  Diary(Hands& hands, const Outlook& outlook, std::function<void(const std::string&)> tell);

  void Begin(std::string title);
  Chapter& Today() { return _chapters.back(); }
  const std::vector<Chapter>& Chapters() const { return _chapters; }

  // With the time, the level and the purse; and then what has come of it: missions and levels.
  void Write(const std::string& deed);
  void Complain(const std::string& complaint);
  const std::vector<std::string>& Complaints() const { return _complaints; }

  // From now on, unless they were wanted before.
  void NoteWishes(const std::vector<Offer>& wishes);
  void NotePurchase(const Offer& offer);

  // A row for each chapter.
  std::string Table() const;

 private:
  void WriteLine(const std::string& words);

  Hands& _hands;
  const Outlook& _outlook;
  std::function<void(const std::string&)> _tell;
  DateTime _start;
  std::vector<Chapter> _chapters;
  std::vector<std::string> _complaints;
  std::map<int64_t, DateTime> _wantedSince;
  std::set<int64_t> _missionsNoted;
  int _levelNoted = 1;
};

// "45 s", "12 min", "5 h"
std::string InWords(TimeSpan time);

}  // namespace journeys
