#pragma once

#include "game/town/map/districts/editing/DistrictEditingCompleteEvent.h"
#include "game/town/map/districts/editing/DistrictEditingLogic.h"

namespace town::map {

// Places a new district. While the player picks a spot, a preview with a temporary id stands in for it; the edit ends
// with the real one in its place, or with nothing.
class DistrictEditingEntity final : public BaseFsm {
 public:
  struct Ctx {
    Ref<IDistrictUnits> DistrictUnits;
    DistrictEditingTools Tools;
    Ref<Command<DistrictEditingCompleteEvent>> EditingComplete;
  };

  explicit DistrictEditingEntity(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Where the preview stands, if there is one and it has been put somewhere.
  std::optional<IntVec2> PreviewSpot() const;

  // Throws during another edit, which goes on.
  void StartEditing(const Ref<data::DistrictMeta>& meta);
  // Also when the edit was cancelled while the backend was asked: the district has been paid for.
  void ApplyEditing(const Ref<data::DistrictMapItem>& bought);
  // Does nothing when no edit runs.
  void CancelEditing();

 private:
  void RemovePreview();

  Ctx _ctx;
};

}  // namespace town::map
