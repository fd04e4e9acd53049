#pragma once

namespace legacy {

// What the snowman says: first everything in its order, and from then on in any, but never the same twice in a row.
class SnowManSpeechLogic final {
 public:
  // Of texts in the form "{@key}"; those without words in the player's language are left out.
  explicit SnowManSpeechLogic(const std::vector<std::string>& localeTexts);

  // Empty when there is nothing to say.
  std::string GetNextSpeech();

 private:
  void ShuffleTexts();

  std::vector<std::string> _speechTexts;
  size_t _currentIndex = 0;
};

}  // namespace legacy
