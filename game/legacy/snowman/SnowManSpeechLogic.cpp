/*
 * Keeps the localized texts that are not blank and hands them out one by one, shuffling them anew
 * whenever all have been said.
 */
#include "game/legacy/snowman/SnowManSpeechLogic.h"

#include "game/core/ext/CollectionExtensions.h"
#include "game/core/localization/Localize.h"

namespace legacy {

SnowManSpeechLogic::SnowManSpeechLogic(const std::vector<std::string>& localeTexts) {
  for (auto& localeText : localeTexts) {
    auto text = Localize(localeText).ToString(true);
    if (text.find_first_not_of(" \t\r\n") != std::string::npos) _speechTexts.push_back(text);
  }
}

std::string SnowManSpeechLogic::GetNextSpeech() {
  if (_speechTexts.empty()) return {};
  if (_currentIndex == _speechTexts.size()) ShuffleTexts();
  return _speechTexts[_currentIndex++];
}

void SnowManSpeechLogic::ShuffleTexts() {
  auto last = _speechTexts.back();
  Shuffle(_speechTexts, 0);
  // If "C" was said last and the shuffle gives C, A, B, the ends change places to B, A, C. A
  // single text can only repeat.
  if (_speechTexts.front() == last) std::swap(_speechTexts.front(), _speechTexts.back());
  _currentIndex = 0;
}

}  // namespace legacy
