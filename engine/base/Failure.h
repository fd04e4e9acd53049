#pragma once

#include "engine/base/StackTrace.h"

namespace engine {

// What the code throws when something cannot go on. Catch by these types; the texts are for the log.
class Failure : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;

  const StackTrace& ThrownAt() const { return _thrownAt; }

 private:
  StackTrace _thrownAt = StackTrace::Here();
};

// An empty `Ref` was used, or one whose object has been destroyed.
class NullReference : public Failure {
 public:
  using Failure::Failure;
};

// An argument that the callee cannot work with.
class ArgumentError : public Failure {
 public:
  using Failure::Failure;
};

// An argument that must be there was missing.
class ArgumentNull : public ArgumentError {
 public:
  explicit ArgumentNull(std::string parameter)
      : ArgumentError(fmt::format("'{}' must not be missing", parameter)), _parameter(std::move(parameter)) {}

  const std::string& Parameter() const { return _parameter; }

 private:
  std::string _parameter;
};

// The operation makes no sense in the state the object is in.
class InvalidOperation : public Failure {
 public:
  using Failure::Failure;
};

// Something was asked of an object that has been disposed.
class ObjectDisposed : public InvalidOperation {
 public:
  explicit ObjectDisposed(std::string objectName)
      : InvalidOperation(fmt::format("Something disposed was used: {}", objectName)),
        _objectName(std::move(objectName)) {}

  const std::string& ObjectName() const { return _objectName; }

 private:
  std::string _objectName;
};

// Something is of another type than the one that was asked for.
class InvalidCast : public Failure {
 public:
  using Failure::Failure;
};

// Asynchronous work was called off.
class OperationCancelled : public Failure {
 public:
  OperationCancelled() : Failure("The operation was cancelled") {}
  using Failure::Failure;
};

// Something took longer than it may.
class TimeoutFailure : public Failure {
 public:
  TimeoutFailure() : Failure("The operation has timed out") {}
  using Failure::Failure;
};

// The short name of a type, without its namespaces, as messages show it.
std::string ShortTypeName(const std::type_info& type);

}  // namespace engine
