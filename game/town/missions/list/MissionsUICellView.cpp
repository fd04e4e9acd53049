/*
 * Fills one row of the mission list from a mission's face, and measures how tall such a row has to
 * be. `Show` hands the face to the texts, markers and emblem, swaps the arrow for the progress
 * once the mission is completed, and keeps the callback for a later click. `GetHeight` writes into
 * the same text view that a row on display uses, so it is meant for a template object.
 */
#include "game/town/missions/list/MissionsUICellView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::missions {

COMPONENT(TextsView)
COMPONENT(MissionsUICellView)

void TextsView::Fields(engine::Fields& f) {
  f("CompleteStateRoot", _completeStateRoot);
  f("InProgressStateRoot", _inProgressStateRoot);
  f("NameText", _nameText);
  f("DescriptionText", _descriptionText);
  f("NewNameTextColor", _newNameTextColor);
  f("NormalNameTextColor", _normalNameTextColor);
}

void TextsView::SetTexts(const std::string& headerKey, const std::string& descriptionKey, bool isCompleted,
                         bool isNew) {
  _nameText->SetColor(isNew ? _newNameTextColor : _normalNameTextColor);
  _nameText->SetText(Localize(headerKey).ToString());
  _descriptionText->SetText(Localize(descriptionKey).ToString());
  _completeStateRoot->SetActive(isCompleted);
  // An unfinished mission with an empty header key turns both roots off.
  _inProgressStateRoot->SetActive(!isCompleted && !headerKey.empty());
}

void MissionsUICellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Button", _button);
  f("Emblem", _emblem);
  f("MarkersView", _markersView);
  f("TextsView", _textsView);
  f("ProgressView", _progressView);
  f("Arrow", _arrow);
  f("MinHeight", _minHeight);
}

void MissionsUICellView::OnAwake() {
  // The click reads `_chosen` when it fires, so this one subscription serves each face that the
  // row is given later.
  AddTo(this, _button->Clicked().Subscribe([this] { TryInvoke(_chosen); }));
}

void MissionsUICellView::Show(const MissionFace& face, const PictureLoader& load, std::function<void()> chosen) {
  auto& mission = face.Mission;
  _chosen = std::move(chosen);
  Owner().SetName(mission.MissionSpec.SpecBusinessId);
  _markersView->SetData(mission.IsCompleted(), face.IsNew);
  _textsView->SetTexts(face.HeaderKey, mission.MissionTexts.Name, mission.IsCompleted(), face.IsNew);
  _emblem->Show(face, load);
  _arrow->SetActive(!mission.IsCompleted());
  _progressView->Owner().SetActive(mission.IsCompleted());
  _progressView->SetProgress(mission.Progress.ToFloat(), face.Ring.Tint);
}

float MissionsUICellView::GetHeight(const MissionFace& face, float width) {
  RectOf(*this).SetSize(AxisX, width);
  // `isNew` only picks the colour of the name, so false will do for measuring.
  _textsView->SetTexts(face.HeaderKey, face.Mission.MissionTexts.Name, face.Mission.IsCompleted(), false);
  auto& lines = _textsView->GetRect();
  lines.RebuildLayout();
  // With a minimum of 68, texts that need 50 give 68 and texts that need 90 give 90.
  return std::max(lines.Needs(AxisY).Preferred, float(_minHeight));
}

}  // namespace town::missions
