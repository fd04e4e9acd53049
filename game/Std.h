// The precompiled header of the game: the engine's, and the ground that nearly every feature stands on. That only saves
// time; each file still includes what it uses.
//
// What `engine/` and `game/core/` have may be named without its namespace.
#pragma once

#include "engine/Std.h"

namespace engine {}
namespace core {}
using namespace engine;
using namespace core;

#include "engine/base/Log.h"
#include "engine/data/Fields.h"
#include "engine/data/Records.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "engine/tasks/CompletionSource.h"
#include "engine/tasks/Waits.h"
#include "engine/tweens/Sequence.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/invoke/TryInvoke.h"
