#pragma once

#include "engine/base/Runtime.h"
#include "engine/base/WeakRef.h"
#include "engine/tasks/CompletionSource.h"

namespace town {
class WaitSign;
}

namespace legacy {

// The sign over the town for what no button or sheet is seen to wait for. Each town has its own.
struct AnswerWait final : Module {
  WeakRef<town::WaitSign> Sign;
};

// Shows it when an answer takes longer than a moment, until the source is completed:
//
//     auto answered = WaitForAnswer();
//     parser->RequestData(true, [answered](auto&) { answered.Complete(); });
CompletionSource<> WaitForAnswer();

}  // namespace legacy
