#pragma once

#include <benchmark/benchmark.h>

namespace engine {
class TestGame;
}

// Measures an action, and how often it asks for memory. A frame in which nothing changes should not ask at all.
void Measure(benchmark::State& state, const std::function<void()>& act);

// The same for frames of a game that is under way.
void MeasureFrames(benchmark::State& state, engine::TestGame& game);

// The same while something is drawn, with the steps that a picture takes the graphics card.
void MeasurePictures(benchmark::State& state, engine::TestGame& game);
