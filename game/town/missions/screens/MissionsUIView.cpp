/*
 * Binds the missions sheet and its row templates to named fields, and fills the rows from mission
 * data. A group row shows the title and size of its section, a mission row its emblem, progress,
 * texts and state. The mission row subscribes to its button once, in OnAwake, and a click calls
 * whatever callback the latest Show has stored, so a row can be shown again for another mission.
 */
#include "game/town/missions/screens/MissionsUIView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/town/missions/daily/DailyUICellView.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::missions {

COMPONENT(MissionsUICellGroupView)
COMPONENT(MissionsUICellView)
COMPONENT(MissionsUIView)

void MissionsUICellGroupView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Header", _header);
  f("Counter", _counter);
}

void MissionsUICellGroupView::Show(const MissionSection& section) {
  _header->SetText(Localize(section.TitleKey()).ToString());
  _counter->SetText(std::to_string(section.Size));
}

void MissionsUICellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Button", _button);
  f("Emblem", _emblem);
  f("Progress", _progress);
  f("CompleteStateRoot", _completeStateRoot);
  f("InProgressStateRoot", _inProgressStateRoot);
  f("NameText", _nameText);
  f("DescriptionText", _descriptionText);
  f("NewNameTextColor", _newNameTextColor);
  f("NormalNameTextColor", _normalNameTextColor);
}

void MissionsUICellView::OnAwake() {
  AddTo(this, _button->Clicked().Subscribe([this] { TryInvoke(_chosen); }));
}

void MissionsUICellView::Show(const MissionFace& face, const PictureLoader& load, std::function<void()> chosen) {
  _chosen = std::move(chosen);
  Owner().SetName(face.Mission.MissionSpec.SpecBusinessId);
  _emblem->Show(face, load);

  bool isCompleted = face.Mission.IsCompleted();
  // Both roots are set on each Show, because a reused row may still carry the state of its
  // previous mission.
  _completeStateRoot->SetActive(isCompleted);
  _inProgressStateRoot->SetActive(!isCompleted);
  _progress->Show(face);

  // Without a header key the whole name object is hidden, and the row is left with its
  // description.
  _nameText->Owner().SetActive(!face.HeaderKey.empty());
  _nameText->SetText(Localize(face.HeaderKey).ToString());
  _nameText->SetColor(face.IsNew ? _newNameTextColor : _normalNameTextColor);
  _descriptionText->SetText(Localize(face.Mission.MissionTexts.Name).ToString());
}

void MissionsUIView::Fields(engine::Fields& f) {
  f("Scroller", Scroller);
  f("Header", Header);
  f("Empty", Empty);
  f("Daily", Daily);
  f("Group", Group);
  f("Unit", Unit);
}

}  // namespace town::missions
