/*
 * Reads the whole file of a key into memory as a clip, still undecoded; a key without a file gives
 * null.
 */
#include "engine/video/VideoClip.h"

#include "engine/assets/Assets.h"
#include "engine/files/File.h"
#include "engine/scene/Register.h"

namespace engine {

namespace {

Ref<VideoClip> LoadVideoClip(std::string_view key) {
  auto file = The<Assets>().FindFile(fmt::format("{}.mp4", key));
  return file ? New<VideoClip>(std::string(key), ReadFile(*file)) : nullptr;
}

}  // namespace

ASSET(VideoClip, LoadVideoClip)

}  // namespace engine
