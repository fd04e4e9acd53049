#include "game/minigames/rhythm/screens/ViewSongName.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/frame/widgets/elements/ProgressBar.h"
#include "game/minigames/rhythm/rules/PreferenceNames.h"
#include "game/minigames/rhythm/rules/SongSetter.h"
#include "game/minigames/rhythm/song/ClipInfo.h"

namespace minigames::rhythm {

COMPONENT(SongNameView)

void SongNameView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("SongName", SongName);
  f("AutorName", AutorName);
  f("Level", Level);
  f("Countdown", Countdown);
}

ViewSongName::ViewSongName(Ref<SongNameView> view, const Ref<Property<Ref<ClipInfo>>>& song,
                           const Ref<Property<float>>& untilStart)
    : SimpleWidget(std::move(view)) {
  AddTo(this, song->Subscribe([this](const Ref<ClipInfo>& song) {
    if (song) ShowSongDate(*song);
  }));
  AddTo(this, untilStart->Subscribe(
                  [this](float seconds) { _view->Countdown->SetProgress(1 - seconds / SongSetter::Announcement); }));
}

void ViewSongName::ShowSongDate(const ClipInfo& song) {
  _view->SongName->SetText(Localize(song.SongName).ToString());
  _view->AutorName->SetText(Localize(song.AutorName).ToString());
  _view->Level->SetText(std::to_string(PreferenceNames::UnlockedSongNumber.Get() + 1));
}

}  // namespace minigames::rhythm
