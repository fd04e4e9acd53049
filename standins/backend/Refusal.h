#pragma once

#include "engine/base/Failure.h"
#include "standins/common/Engine.h"

namespace standins::backend {

// Thrown by a route that won't do what it is asked; whatever it has changed until then is undone.
//
// The game answers every refusal with its error screen, so refuse only what an honest client can't send. Where there
// is simply nothing, answer an empty list.
class Refusal : public Failure {
 public:
  static constexpr int BadRequest = 400, Unauthorized = 401, Forbidden = 403, NotFound = 404;

  // The code is for machines: "not-enough-coins". The explanation is for whoever reads the transcript.
  explicit Refusal(std::string code, const std::string& explanation = "", int status = BadRequest)
      : Failure(explanation), Code(std::move(code)), Status(status) {}

  std::string Code;
  int Status;
};

}  // namespace standins::backend
