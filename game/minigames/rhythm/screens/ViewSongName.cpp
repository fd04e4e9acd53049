/*
 * Follows two properties: the song, whose texts and level it shows, and the seconds until it
 * starts, which drive the progress bar. If the wait is over but no further value comes, a sign for
 * waiting appears after a moment.
 */
#include "game/minigames/rhythm/screens/ViewSongName.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/streams/Timers.h"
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
  f("Waiting", Waiting);
}

ViewSongName::ViewSongName(Ref<SongNameView> view, const Ref<Property<Ref<ClipInfo>>>& song,
                           const Ref<Property<float>>& untilStart)
    : SimpleWidget(std::move(view)) {
  AddTo(this, song->Subscribe([this](const Ref<ClipInfo>& song) {
    if (song) ShowSongDate(*song);
  }));
  AddTo(this, untilStart->Subscribe([this](float seconds) { ShowCountdown(seconds); }));
}

void ViewSongName::ShowSongDate(const ClipInfo& song) {
  _view->SongName->SetText(Localize(song.SongName).ToString());
  _view->AutorName->SetText(Localize(song.AutorName).ToString());
  // The stored number counts from 0 and the level from 1, so 0 is shown as level 1.
  _view->Level->SetText(std::to_string(PreferenceNames::UnlockedSongNumber.Get() + 1));
}

void ViewSongName::ShowCountdown(float seconds) {
  constexpr float Moment = 0.5f;
  // Goes from 0, when the whole announcement is still ahead, to 1 at zero seconds.
  _view->Countdown->SetProgress(1 - seconds / SongSetter::Announcement);
  _view->Waiting->SetActive(false);
  // Each value replaces the timer of the one before, so the sign appears only once a value of zero
  // or less has stood for half a second.
  _delay->Set(seconds > 0 ? nullptr : Timer(Moment).Subscribe([this] { _view->Waiting->SetActive(true); }));
}

}  // namespace minigames::rhythm
