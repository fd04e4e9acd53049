/*
 * Splits a localized phrase at its marker and gives each side to a text of its own, whenever it is
 * enabled.
 */
#include "game/ui/town-common/WordsAround.h"

#include <boost/algorithm/string/trim.hpp>

#include "engine/scene/Register.h"
#include "game/core/localization/Localize.h"

namespace ui::town {

COMPONENT(WordsAround)

void WordsAround::Fields(engine::Fields& f) {
  f("Phrase", _phrase);
  f("Before", _before);
  f("After", _after);
}

void WordsAround::OnEnable() {
  constexpr std::string_view Number = "{0}";
  auto words = core::Localize(_phrase).ToString();
  // Without a marker `find` gives `npos`, which becomes the full length: all words go before the
  // number.
  size_t place = std::min(words.find(Number), words.size());
  auto show = [](const Ref<Text>& text, std::string part) {
    // "Level {0}" gives "Level" and an empty part, whose text is switched off.
    boost::trim(part);
    text->SetText(part);
    text->Owner().SetActive(!part.empty());
  };
  show(_before, words.substr(0, place));
  // `substr` throws for a start beyond the end, hence the limit.
  show(_after, words.substr(std::min(place + Number.size(), words.size())));
}

}  // namespace ui::town
