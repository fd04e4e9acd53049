#pragma once

#include <benchmark/benchmark.h>

#include <ctime>
#include <functional>

namespace engine {
class GraphicsContext;
class TestGame;
}  // namespace engine

// What one of the system's clocks says.
double Milliseconds(clockid_t clock);

// Processor time of this thread so far, without what the graphics driver has taken of it. Without a graphics card that
// is most of a frame.
double OwnMilliseconds();

// The same in the longest of so many frames, played by who is told which one it is.
double LongestOwnFrame(int frames, const std::function<void(int frame)>& playFrame);

// Processor time of all threads in the longest of so many frames.
double LongestFrame(engine::TestGame& game, int frames);

// Measures whole frames of a game that is under way, until their last pixel is there: the processor time that our own
// code takes of each, the whole of the game's thread, and what all others need to fill the picture. On a busy machine
// these can be compared while the clock can't, or at best for the quickest tenth of the frames.
void MeasureWholeFrames(benchmark::State& state, engine::TestGame& game, engine::GraphicsContext& graphics);
// The same with frames in which somebody plays.
void MeasureWholeFrames(benchmark::State& state, const std::function<void()>& playFrame,
                        engine::GraphicsContext& graphics);
