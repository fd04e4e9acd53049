#include "game/minigames/match3earlier/editor/LevelTrial.h"

#include "engine/assets/Assets.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/match3earlier/GlobalCtx.h"
#include "game/minigames/match3earlier/editor/LoadBoard.h"

namespace minigames::match3earlier {

COMPONENT(LevelTrial)

void LevelTrial::Fields(engine::Fields& f) {
  f("Board", Board);
  f("Close", Close);
}

void LevelTrial::OnAwake() {
  AddTo(this, Close->Clicked().Subscribe([] { TryInvoke(The<GlobalCtx>().Exit); }));
  Board->FixedLevel = The<Assets>().Load<BoardSettingsStaticData>(LoadBoard::LastKey());
}

}  // namespace minigames::match3earlier
