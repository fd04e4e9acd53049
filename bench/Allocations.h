#pragma once

namespace engine {
class TestGame;
}

// How often the program has asked for memory so far. A frame in which nothing changes should not ask at all.
int64_t AllocationCount();

// Measures frames of a game that is under way, and how often each of them asks for memory.
void MeasureFrames(benchmark::State& state, engine::TestGame& game);
