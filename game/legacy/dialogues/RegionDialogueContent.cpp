/*
 * Fills a dialogue about a region with its texts and, where there is a place for it, its sticker.
 */
#include "game/legacy/dialogues/RegionDialogueContent.h"

#include <boost/algorithm/string/replace.hpp>

#include "engine/text/Text.h"
#include "game/legacy/regions/RegionStickers.h"

namespace legacy {

COMPONENT(RegionDialogueContent)

void RegionDialogueContent::Fields(engine::Fields& f) {
  InfoDialogueContent::Fields(f);
  f("LevelText", _levelText);
  f("RegionStickerSimpleUiView", _regionStickerSimpleUiView);
}

void RegionDialogueContent::Setup(const std::any& options) {
  // Throws unless the options hold exactly a RegionTexts.
  auto& texts = std::any_cast<const RegionTexts&>(options);
  SetText(Header, texts.HeaderText, "");
  // Only the body is given the level to put in for "{level}".
  SetText(Body, texts.BodyText, texts.LevelText);
  SetText(_levelText, texts.LevelText, "");
  if (_regionStickerSimpleUiView) _regionStickerSimpleUiView->SetStickerTemplate(texts.StickerTemplate);
}

void RegionDialogueContent::SetText(const Ref<Text>& field, std::string text, const std::string& levelText) {
  // An empty text leaves the field as it was, so a page that is used again keeps its former words.
  if (!field || text.empty()) return;
  if (!levelText.empty()) boost::replace_all(text, "{level}", levelText);
  field->SetText(text);
}

}  // namespace legacy
