#pragma once

#include "game/town/shop/cards/CardUiView.h"

namespace content {
class VideoLoader;
}

namespace ui::town {
class ProgressBarWidget;
}

namespace town::shop {

// The large card, which has the screen to itself. It may show a video, and tells what the item brings.
class CardDetailUIView final : public CardUiView {
 public:
  void Fields(engine::Fields& f) override;

  // The picture, or the video of this key with the header that is made for it.
  void ShowPicture();
  void ShowVideo(const std::string& assetKey, std::string_view header);

  // All that it tells below the picture. A card that is still being fetched has nothing to tell.
  void SetAboutVisible(bool isVisible);
  // Each of these hides its block when there is nothing to tell.
  void SetUnlockActionText(std::string_view text);
  void SetDistrictProgress(float progress);
  void SetExperience(int experience);

  void SetUnlockActionFrameColor(Color color);
  void SetHeaderShadow(Color color);

 private:
  void SwitchToVideo(bool hasVideo);
  // Their row takes no room when it is empty.
  void ArrangeGains();

  // Only a card with a video has it.
  Ref<SceneObject> _specialFrame;
  Ref<SceneObject> _about;
  Ref<Image> _unlockActionBlock;
  Ref<Text> _unlockActionText;
  Ref<Text> _glintraPointsHeader;
  Ref<Image> _headerShadow;
  Ref<content::VideoLoader> _videoView;
  Ref<SceneObject> _gains;
  Ref<SceneObject> _districtProgressInfo;
  Ref<ui::town::ProgressBarWidget> _districtProgress;
  Ref<SceneObject> _experienceInfo;
  std::vector<Ref<Text>> _experienceTexts;
};

}  // namespace town::shop
