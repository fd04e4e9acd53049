/*
 * Turns an error into a failed result and logs it; the variant for exceptions builds on the one
 * for messages.
 */
#include "game/core/result/OperationResult.h"

#include "engine/base/Enum.h"
#include "engine/base/Log.h"

namespace core {

OperationResult OperationResult::Fail(ErrorNames errName, std::string errMessage) {
  Log::Error("OperationResult: Failed, {}, {}", NameOf(errName), errMessage);
  return {.ErrName = std::string(NameOf(errName)), .ErrMessage = std::move(errMessage)};
}

OperationResult OperationResult::Fail(ErrorNames errName, const std::exception_ptr& failure) {
  // Logs the description first; the exception itself follows as a second entry.
  auto result = Fail(errName, Describe(failure));
  Log::Exception(failure);
  return result;
}

}  // namespace core
