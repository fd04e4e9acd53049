/*
 * Runs a journey's backend either inside this process or as a program of its own, behind one
 * interface. The base class builds the requests that steer it, and each kind sends them in its own
 * Ask: by a direct call or by curl. Ask goes around the Weather that Connect puts over the game's
 * transport, so a storm hinders the game but not the journey's own requests. Files to be served
 * need no request: they are written into the overlay folder that each backend gets at its start.
 */
#include "journeys/player/Servers.h"

#include <curl/curl.h>

#include "engine/assets/CatalogManifest.h"
#include "engine/data/Records.h"
#include "engine/files/File.h"
#include "engine/net/Network.h"
#include "engine/net/SystemTransport.h"
#include "standins/backend/test/BackendInMemory.h"
#include "standins/launch/BackendProcess.h"

namespace journeys {

namespace {

class ServersInMemory final : public Servers {
 public:
  // The base is built first, so its folders and the transcript's file can be used for the
  // backend's settings. Address() may be called this early because it reads no field of this
  // class.
  ServersInMemory(std::filesystem::path folder, uint32_t seed, std::function<std::string()> whoPlays)
      : Servers(std::move(folder), std::move(whoPlays)),
        _backend(New<standins::backend::BackendInMemory>(standins::backend::Backend::Ctx{
            .Folder = DataFolder(),
            .Address = Address(),
            .ControlToken = ControlToken,
            .Seed = seed,
            .Overlay = Overlay(),
            .TranscriptFile = Requests().File(),
        })) {}

  std::string Address() const override { return "https://servers.test"; }
  void Connect() override { The<Network>().SetTransport(Weather().Over(_backend)); }
  void Kill() override { _backend->Kill(); }
  void Revive() override { _backend->Revive(); }
  bool IsAlive() const override { return _backend->IsAlive(); }

 private:
  HttpResponse Ask(const HttpRequest& request) override { return _backend->Handle(request).Response; }

  Ref<standins::backend::BackendInMemory> _backend;
};

class ServersOnSockets final : public Servers {
 public:
  ServersOnSockets(std::filesystem::path folder, uint32_t seed, std::function<std::string()> whoPlays)
      : Servers(std::move(folder), std::move(whoPlays)), _seed(seed) {
    // Within the constructor this is this class's own Revive, and it needs _seed to be set.
    Revive();
  }

  std::string Address() const override { return _address; }
  void Connect() override { The<Network>().SetTransport(Weather().Over(New<SystemTransport>())); }
  bool IsAlive() const override { return _process.has_value(); }

  // value() throws when nothing runs, so a second Kill needs a Revive before it. The reset is what
  // makes IsAlive false.
  void Kill() override {
    _process.value().Kill();
    _process.reset();
  }

  // Each start gets the same folders, seed and transcript, so the new program works on the data
  // folder of the last one. The address is asked of the new program each time.
  void Revive() override {
    std::vector<std::string> arguments{"--data", DataFolder(),          "--overlay",    Overlay(),
                                       "--seed", std::to_string(_seed), "--transcript", Requests().File()};
    _address = _process.emplace(std::move(arguments), ControlToken).Address();
  }

 private:
  // Not through the game's network, whose answers take frames.
  HttpResponse Ask(const HttpRequest& request) override {
    std::unique_ptr<CURL, void (*)(CURL*)> curl(curl_easy_init(), curl_easy_cleanup);
    std::string verb(VerbOf(request.Method)),
        authorization = "Authorization: " + request.Headers.Find("Authorization").value_or("");
    // A list of one, on the stack. curl keeps only a pointer to it, so it and its text must last
    // until the transfer is over. Without a token, as in Publish, nothing follows the colon and
    // curl leaves the header out.
    curl_slist headers{.data = authorization.data()};
    HttpResponse response;
    // It captures nothing, as curl takes a plain function pointer. Returning less than `count`
    // would make curl abort the transfer.
    curl_write_callback append = [](char* bytes, size_t, size_t count, void* body) {
      static_cast<std::string*>(body)->append(bytes, count);
      return count;
    };
    curl_easy_setopt(curl.get(), CURLOPT_URL, request.Url.c_str());
    // An empty proxy keeps curl from taking one from the environment.
    curl_easy_setopt(curl.get(), CURLOPT_PROXY, "");
    // CURLOPT_POSTFIELDS alone would turn every request into a POST, so the verb is set by name.
    curl_easy_setopt(curl.get(), CURLOPT_CUSTOMREQUEST, verb.c_str());
    curl_easy_setopt(curl.get(), CURLOPT_HTTPHEADER, &headers);
    curl_easy_setopt(curl.get(), CURLOPT_POSTFIELDS, request.Body.c_str());
    curl_easy_setopt(curl.get(), CURLOPT_WRITEFUNCTION, append);
    curl_easy_setopt(curl.get(), CURLOPT_WRITEDATA, &response.Body);
    // Only a failed transfer throws here. A status such as 404 is no error to curl and goes back
    // to the caller.
    if (CURLcode error = curl_easy_perform(curl.get())) throw TransportFailure(curl_easy_strerror(error));
    long status = 0;
    curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &status);
    response.Status = int(status);
    return response;
  }

  uint32_t _seed;
  std::string _address;
  std::optional<standins::BackendProcess> _process;
};

}  // namespace

std::unique_ptr<Servers> Servers::Start(Wire wire, std::filesystem::path folder, uint32_t seed,
                                        std::function<std::string()> whoPlays) {
  if (wire == Wire::Memory) return std::make_unique<ServersInMemory>(std::move(folder), seed, std::move(whoPlays));
  return std::make_unique<ServersOnSockets>(std::move(folder), seed, std::move(whoPlays));
}

Servers::Servers(std::filesystem::path folder, std::function<std::string()> whoPlays)
    : _folder(std::move(folder)), _whoPlays(std::move(whoPlays)), _requests(_folder / "requests.txt", " /control/") {}

void Servers::Break(const Fault& fault) { Control(HttpMethod::Post, "faults", ToJson(fault)); }
void Servers::Repair() { Control(HttpMethod::Delete, "faults"); }
void Servers::ExpireToken() { ControlPlayer(HttpMethod::Delete, "tokens"); }
void Servers::Notify(const Json& notification) { ControlPlayer(HttpMethod::Post, "notifications", notification); }

void Servers::ChangeVersion(const Json& answer) { Control(HttpMethod::Put, "version", answer); }

void Servers::LetTimePass(std::chrono::seconds time) {
  ControlPlayer(HttpMethod::Post, fmt::format("time?seconds={}", time.count()));
}

Json Servers::State() { return ControlPlayer(HttpMethod::Get, "state"); }
void Servers::Change(const Json& state) { ControlPlayer(HttpMethod::Put, "state", state); }
void Servers::Give(const Json& loot) { ControlPlayer(HttpMethod::Post, "loot", loot); }

void Servers::Publish(const std::string& catalog, const std::string& path, std::string_view bytes) {
  std::string manifestName(CatalogManifest::FileName);
  // Starts from the manifest that is served now, so that the catalog's other files stay listed.
  // Any answer but a success counts as a catalog without files. The new file is written before the
  // manifest that names it.
  auto served = Ask({.Url = fmt::format("{}/catalogs/{}/latest/{}", Address(), catalog, manifestName)});
  auto manifest = served.IsSuccess() ? CatalogManifest::Parse(served.Body) : CatalogManifest{.Id = catalog};
  manifest.Put(path, bytes);
  Serve(fmt::format("catalogs/{}/{}", catalog, path), bytes);
  Serve(fmt::format("catalogs/{}/{}", catalog, manifestName), manifest.ToText());
}

void Servers::Serve(const std::string& path, std::string_view bytes) { WriteFile(Overlay() / path, bytes); }

Json Servers::Control(HttpMethod method, const std::string& path, const Json& body) {
  return AskWith(fmt::format("Bearer {}", ControlToken), method, "control/" + path, body);
}

// Takes two requests: the first has the backend issue a token for the player, the second presents
// it outside "control/".
Json Servers::AskAsPlayer(HttpMethod method, const std::string& path) {
  std::string token = ControlPlayer(HttpMethod::Post, "tokens")["user"]["token"];
  return AskWith("OAuth " + token, method, path, {});
}

Json Servers::AskWith(std::string authorization, HttpMethod method, const std::string& path, const Json& body) {
  auto response = Ask({.Method = method,
                       .Url = fmt::format("{}/{}", Address(), path),
                       .Headers = {{"Authorization", std::move(authorization)}},
                       .Body = body.is_null() ? "" : ToText(body)});
  if (!response.IsSuccess()) throw InvalidOperation(fmt::format("The backend refuses {}: {}", path, response.Body));
  return ParseWireJson(response.Body);
}

// Asks who plays on each call, so a change of player counts from the next one on. For a player
// "p1", State() becomes GET control/players/p1/state.
Json Servers::ControlPlayer(HttpMethod method, std::string_view path, const Json& body) {
  return Control(method, fmt::format("players/{}/{}", _whoPlays(), path), body);
}

}  // namespace journeys
