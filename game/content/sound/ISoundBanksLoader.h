/*
 * Contract for loading a set of sound banks by key as an awaitable task and unloading them without
 * naming them again.
 */
#pragma once

#include "engine/tasks/Task.h"

namespace content {

class ISoundBanksLoader {
 public:
  virtual ~ISoundBanksLoader() = default;

  virtual Task<> Load(std::vector<std::string> banksKeys) = 0;
  virtual void Unload() = 0;
};

}  // namespace content
