#pragma once

#include "standins/backend/Faults.h"
#include "standins/backend/RuleBook.h"
#include "standins/backend/store/Store.h"
#include "standins/common/Transcript.h"

namespace engine {
class Url;
}

namespace standins::backend {

class Call;
enum class Access;

// Stands in for all servers of the game. It knows no sockets, no clock and no running game: it is one function from a
// request to its reply.
class Backend {
 public:
  struct Ctx {
    // Where it keeps what it remembers.
    std::filesystem::path Folder;
    // Scheme and host under which clients reach it.
    std::string Address;
    // Opens the control routes.
    std::string ControlToken;
    uint32_t Seed = 1;
    std::function<DateTime()> Now;
    // Sends a text to all sockets of a player.
    std::function<void(int64_t player, const std::string& text)> Push;
    // Files in it are served in the place of those that the build made. May be empty, like the next.
    std::filesystem::path Overlay;
    std::filesystem::path TranscriptFile;
  };

  // Throws when its data or its database can't be read.
  explicit Backend(Ctx ctx);

  // What the request has changed is on the disk when this returns.
  Reply Handle(const HttpRequest& request);

  // For the routes that control it and serve its content.
  const Ctx& Settings() const { return _ctx; }
  Store& GetStore() { return _store; }
  Faults& GetFaults() { return _faults; }
  // In the language of the host that has signed in last, as requests don't tell theirs.
  const RuleBook& Rules();
  void SetLanguage(const std::string& language) { _store.SetSetting("language", language); }

 private:
  Reply AnswerOrRefuse(const HttpRequest& request, const Url& url);
  Reply Answer(const HttpRequest& request, const Url& url);
  void Admit(Call& call, Access access, const std::string& authorization);
  void Transcribe(const HttpRequest& request, const Url& url, const Reply& reply, const std::optional<Fault>& fault);

  Ctx _ctx;
  Store _store;
  Faults _faults;
  std::map<std::string, RuleBook> _ruleBooks;
  Transcript _transcript;
};

}  // namespace standins::backend
