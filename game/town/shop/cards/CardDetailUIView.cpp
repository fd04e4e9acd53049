/*
 * Fills the parts that the large card has beyond a plain one: the video with its own header and
 * frame, the unlock text, and the row of gains. Picture and video exclude each other, and one
 * switch turns both sets of parts. Progress and experience are set separately, but share a row
 * that stays visible as long as one of them is.
 */
#include "game/town/shop/cards/CardDetailUIView.h"

#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "game/content/video/VideoLoader.h"
#include "game/ui/town-common/ProgressBarWidget.h"

namespace town::shop {

COMPONENT(CardDetailUIView)

void CardDetailUIView::Fields(engine::Fields& f) {
  // The base class binds the image and the header, which SwitchToVideo uses too.
  CardUiView::Fields(f);
  f("SpecialFrame", _specialFrame);
  f("About", _about);
  f("UnlockActionBlock", _unlockActionBlock);
  f("UnlockActionText", _unlockActionText);
  f("GlintraPointsHeader", _glintraPointsHeader);
  f("HeaderShadow", _headerShadow);
  f("VideoView", _videoView);
  f("Gains", _gains);
  f("DistrictProgressInfo", _districtProgressInfo);
  f("DistrictProgress", _districtProgress);
  f("ExperienceInfo", _experienceInfo);
  f("ExperienceTexts", _experienceTexts);
}

void CardDetailUIView::ShowPicture() { SwitchToVideo(false); }

void CardDetailUIView::ShowVideo(const std::string& assetKey, std::string_view header) {
  SwitchToVideo(true);
  _glintraPointsHeader->SetText(header);
  _videoView->ShowVideo(assetKey, true);
}

// The usual header goes away along with the picture, because the video has a header of its own.
void CardDetailUIView::SwitchToVideo(bool hasVideo) {
  _image->Owner().SetActive(!hasVideo);
  _header->Owner().SetActive(!hasVideo);
  _videoView->Owner().SetActive(hasVideo);
  _specialFrame->SetActive(hasVideo);
  _glintraPointsHeader->Owner().SetActive(hasVideo);
}

void CardDetailUIView::SetAboutVisible(bool isVisible) { _about->SetActive(isVisible); }

void CardDetailUIView::SetUnlockActionText(std::string_view text) {
  _unlockActionBlock->Owner().SetActive(!text.empty());
  _unlockActionText->SetText(text);
}

void CardDetailUIView::SetDistrictProgress(float progress) {
  _districtProgressInfo->SetActive(progress > 0);
  _districtProgress->SetProgress(progress);
  // Comes after the block was switched, since the row's visibility is worked out from the blocks'
  // present state.
  ArrangeGains();
}

void CardDetailUIView::SetExperience(int experience) {
  _experienceInfo->SetActive(experience > 0);
  for (auto& text : _experienceTexts) text->SetText(std::to_string(experience));
  ArrangeGains();
}

void CardDetailUIView::ArrangeGains() {
  // With progress 0 and experience 30 the row stays, showing experience alone; with both at 0 it
  // goes.
  _gains->SetActive(_districtProgressInfo->IsActive() || _experienceInfo->IsActive());
}

void CardDetailUIView::SetUnlockActionFrameColor(Color color) { _unlockActionBlock->SetColor(color); }
void CardDetailUIView::SetHeaderShadow(Color color) { _headerShadow->SetColor(color); }

}  // namespace town::shop
