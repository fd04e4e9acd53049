#pragma once

namespace core {

enum class ErrorNames { LoadScene, UnloadScene, InvalidConfiguration, ContentWasNotLoaded, ObjectWasDisposed, Unknown };
BOOST_DESCRIBE_ENUM(ErrorNames, LoadScene, UnloadScene, InvalidConfiguration, ContentWasNotLoaded, ObjectWasDisposed,
                    Unknown)

// How something long has ended, such as the loading of a scene. It is answered instead of thrown.
struct OperationResult {
  bool IsSuccess = false;
  std::string ErrName;
  std::string ErrMessage;

  static OperationResult Success() { return {.IsSuccess = true}; }
  // Both log the failure.
  static OperationResult Fail(ErrorNames errName, std::string errMessage = "");
  static OperationResult Fail(ErrorNames errName, const std::exception_ptr& failure);
};

}  // namespace core
