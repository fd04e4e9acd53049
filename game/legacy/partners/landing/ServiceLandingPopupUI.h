#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/api/partners/ServicesData.h"
#include "game/ui/zorvik/screens/base/ZorvikScreenUI.h"

namespace legacy {

class ServicePreviewCell;
class ServicesHeaderCell;

// All partners of the town, each with a card that leads to its own menu.
class ServiceLandingPopupUI final : public ui::zorvik::ZorvikLoadableUI {
 public:
  static constexpr std::string_view Template = "legacy/partners/Landing";

  // From where the player comes, which decides how it appears. Whoever leads here from elsewhere than the town says so
  // right before.
  enum class From { Town, UserMenu, Service };
  From CameFrom = From::Town;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override;

  void Load(Callback onComplete) override;
  void OnCloseCallbackDefault() override;

 private:
  void SetServices(const std::vector<api::LandingsData>& services);
  float SizeOf(int index);
  void Fill(const Ref<ListCellView>& cell);
  void FillHeader(ServicesHeaderCell& header) const;
  void LeadTo(const api::LandingsData& service);
  Task<> ShowFirstRisen();

  Ref<ListScroller> _list;
  Ref<ServicesHeaderCell> _headerCell;
  Ref<ServicePreviewCell> _previewCell;
  // Never to be seen: they tell how long a cell gets with its words.
  Ref<ServicesHeaderCell> _headerReference;
  Ref<ServicePreviewCell> _previewReference;

  // They stand below the header, so the first one has the index 1.
  std::vector<api::LandingsData> _services;
};

}  // namespace legacy
