#pragma once

#include "engine/test/FakeTransport.h"
#include "game/minigames/merge/metas/MetaPack.h"

namespace minigames::merge {

// A little content that has one of each: what a test plays with unless it changes something first.
FullNetworkMeta TestContent();

// Without any pictures.
Ref<const MetaPack> TestMetas(const FullNetworkMeta& content = TestContent(), std::vector<std::string> customers = {});

// Answers all that the game asks its backend for as it starts. The board is empty.
void ServeMergeGame(FakeTransport& servers);

}  // namespace minigames::merge
