#pragma once

#include "engine/data/Fields.h"

namespace data {

// The sizes of card in which a video is shown.
enum class VideoOffsetType : uint8_t { small, medium, large, extra };
BOOST_DESCRIBE_ENUM(VideoOffsetType, small, medium, large, extra)

// How a video is framed on its card.
struct VideoOffsetData {
  // Leaves the framing as it is.
  static const VideoOffsetData Zero;

  float OffsetX = 0;
  float OffsetY = 0;
  float Zoom = 0;

  void Fields(engine::Fields& f);
};

inline constexpr VideoOffsetData VideoOffsetData::Zero{.Zoom = 1};

// Where an item's card differs from the usual one.
struct ShopItemAppearanceData {
  struct LockedButton {
    std::string Title;
    std::string Link;

    void Fields(engine::Fields& f);
  };

  struct Button {
    std::string Title;
    std::optional<LockedButton> LockedState;

    void Fields(engine::Fields& f);
  };

  struct Success {
    std::string Text;

    void Fields(engine::Fields& f);
  };

  struct Unlocking {
    std::string Description;

    void Fields(engine::Fields& f);
  };

  std::optional<Button> PurchaseButton;
  std::optional<Success> PurchaseSuccess;
  std::map<VideoOffsetType, VideoOffsetData> VideoOffset;
  std::optional<Unlocking> UnlockingAction;

  void Fields(engine::Fields& f);
};

}  // namespace data
