/*
 * Splits the processor time of the game's thread into our own and the graphics driver's. The GL
 * functions defined at the end bear the driver's names, so the game's calls land in them first;
 * CallDriver passes them on and adds what they took to one running sum, which OwnMilliseconds
 * subtracts from the thread's clock. The sum grows only once OwnMilliseconds has been called, and
 * it fits only the thread that makes the GL calls. The functions that measure frames take
 * differences of such readings.
 */
#include "bench/OwnTime.h"

#include <GLES3/gl3.h>
#include <dlfcn.h>

#include "bench/Allocations.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Stage.h"
#include "engine/test/TestGame.h"

namespace {

// Reading the clock takes time, which benchmarks that never ask are spared.
bool isAsked = false;
double driverMilliseconds = 0;

double ThreadMilliseconds() { return Milliseconds(CLOCK_THREAD_CPUTIME_ID); }

// The function's type is built from the deduced arguments, so they must have exactly the types
// that the driver's function takes, and it must return nothing.
template <class... Arguments>
void CallDriver(void* function, Arguments... arguments) {
  double start = isAsked ? ThreadMilliseconds() : 0;
  reinterpret_cast<void (*)(Arguments...)>(function)(arguments...);
  if (isAsked) driverMilliseconds += ThreadMilliseconds() - start;
}

}  // namespace

// 2 s and 500,000,000 ns make 2000 + 500 = 2500 ms.
double Milliseconds(clockid_t clock) {
  timespec now;
  clock_gettime(clock, &now);
  return double(now.tv_sec) * 1e3 + double(now.tv_nsec) / 1e6;
}

// A single value means little, as driver calls before the first question aren't subtracted. If the
// thread's clock goes from 100 to 110 and the driver's sum from 30 to 37, this goes from 70 to 73:
// 3 ms were our own.
double OwnMilliseconds() {
  isAsked = true;
  return ThreadMilliseconds() - driverMilliseconds;
}

// The first reading comes before the first frame, so the driver's calls are already timed in it.
// Without frames the result is 0.
double LongestOwnFrame(int frames, const std::function<void(int frame)>& playFrame) {
  double longest = 0;
  for (int frame = 0; frame < frames; ++frame) {
    double start = OwnMilliseconds();
    playFrame(frame);
    longest = std::max(longest, OwnMilliseconds() - start);
  }
  return longest;
}

// The driver's work and that of helping threads is in it: four threads busy for 5 ms each make 20
// ms, however short the frame looked.
double LongestFrame(engine::TestGame& game, int frames) {
  double longest = 0;
  for (int frame = 0; frame < frames; ++frame) {
    double start = Milliseconds(CLOCK_PROCESS_CPUTIME_ID);
    game.Frame();
    longest = std::max(longest, Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - start);
  }
  return longest;
}

void MeasureWholeFrames(benchmark::State& state, engine::TestGame& game, engine::GraphicsContext& graphics) {
  MeasureWholeFrames(state, [&game] { game.Frame(); }, graphics);
}

void MeasureWholeFrames(benchmark::State& state, const std::function<void()>& playFrame,
                        engine::GraphicsContext& graphics) {
  constexpr int UntilAllShadersAreKnown = 20;
  auto frame = [&] {
    playFrame();
    graphics.Present();
  };
  for (int i = 0; i < UntilAllShadersAreKnown; ++i) frame();
  std::vector<double> times;
  times.reserve(size_t(state.max_iterations));
  // Read after the first frames, so that compiling shaders stays out of all three differences.
  double own = OwnMilliseconds(), thread = ThreadMilliseconds(), all = Milliseconds(CLOCK_PROCESS_CPUTIME_ID);
  Measure(state, [&] {
    double start = Milliseconds(CLOCK_MONOTONIC);
    frame();
    times.push_back(Milliseconds(CLOCK_MONOTONIC) - start);
  });
  auto perFrame = [&](double milliseconds) { return milliseconds / double(state.iterations()); };
  state.counters["own_ms"] = perFrame(OwnMilliseconds() - own);
  // From here on this is a difference and no longer a starting value; the next two counters rely
  // on that. With 300 ms on this thread and 1200 ms in the whole process over 120 frames,
  // thread_ms is 2.5 and filling_ms 7.5.
  thread = ThreadMilliseconds() - thread;
  state.counters["thread_ms"] = perFrame(thread);
  state.counters["filling_ms"] = perFrame(Milliseconds(CLOCK_PROCESS_CPUTIME_ID) - all - thread);
  std::ranges::sort(times);
  // Of 120 sorted times this is the one at index 12, so twelve frames were at least as quick.
  state.counters["quick_ms"] = times[times.size() / 10];
  state.counters["steps"] = engine::The<engine::Stage>().StepCount();
}

// The calls in which the driver does its work pass through here. All others count as our own.
#define TIMED(name, parameters, ...)                     \
  void name parameters {                                 \
    static void* const driver = dlsym(RTLD_NEXT, #name); \
    CallDriver(driver __VA_OPT__(, ) __VA_ARGS__);       \
  }

// The name must be the driver's, as dlsym looks it up by that name behind this program's own
// definition, once at the first call. The declarations in gl3.h give these functions their C
// linkage. glFinish has no arguments, for which __VA_OPT__ drops the comma.
TIMED(glCompileShader, (GLuint shader), shader)
TIMED(glLinkProgram, (GLuint program), program)
TIMED(glClear, (GLbitfield mask), mask)
TIMED(glFinish, ())
TIMED(glGenerateMipmap, (GLenum target), target)
TIMED(glDrawElements, (GLenum mode, GLsizei count, GLenum type, const void* at), mode, count, type, at)
TIMED(glDrawElementsInstanced, (GLenum mode, GLsizei count, GLenum type, const void* at, GLsizei copies), mode, count,
      type, at, copies)
TIMED(glBlitFramebuffer,
      (GLint x0, GLint y0, GLint x1, GLint y1, GLint toX0, GLint toY0, GLint toX1, GLint toY1, GLbitfield mask,
       GLenum filter),
      x0, y0, x1, y1, toX0, toY0, toX1, toY1, mask, filter)
TIMED(glTexStorage3D, (GLenum target, GLsizei levels, GLenum format, GLsizei width, GLsizei height, GLsizei depth),
      target, levels, format, width, height, depth)
TIMED(glTexSubImage3D,
      (GLenum target, GLint level, GLint x, GLint y, GLint z, GLsizei width, GLsizei height, GLsizei depth,
       GLenum format, GLenum type, const void* pixels),
      target, level, x, y, z, width, height, depth, format, type, pixels)
TIMED(glCopyTexSubImage3D,
      (GLenum target, GLint level, GLint toX, GLint toY, GLint toZ, GLint x, GLint y, GLsizei width, GLsizei height),
      target, level, toX, toY, toZ, x, y, width, height)
TIMED(glBufferData, (GLenum target, GLsizeiptr size, const void* data, GLenum usage), target, size, data, usage)
TIMED(glBindFramebuffer, (GLenum target, GLuint framebuffer), target, framebuffer)
TIMED(glRenderbufferStorageMultisample, (GLenum target, GLsizei samples, GLenum format, GLsizei width, GLsizei height),
      target, samples, format, width, height)
TIMED(glDeleteTextures, (GLsizei count, const GLuint* textures), count, textures)
