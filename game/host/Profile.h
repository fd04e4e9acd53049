#pragma once

namespace engine {
class Fields;
}

namespace host {

enum class ApiEnvironment : uint8_t { prod, test };
BOOST_DESCRIBE_ENUM(ApiEnvironment, prod, test)

struct ProfileUser {
  std::string Token;
  std::string Uid;
  std::string Email;
  // On the maker's staff.
  bool isNorvaneoid = false;
  std::string AvatarImageUrl;
  std::string DisplayName;

  void Fields(engine::Fields& f);

  // Whether the backend can be called in this user's name.
  bool IsValid() const;
};

struct ProfileProxy {
  std::string Host;
  std::string Port;
  std::string Login;
  std::string Password;

  void Fields(engine::Fields& f);
};

// Who is signed in and where the backend is, as the host tells it.
struct Profile {
  using Toggles = tsl::ordered_map<std::string, bool>;

  std::string ApiHost;
  host::ApiEnvironment ApiEnvironment = host::ApiEnvironment::prod;
  // Where notifications come from.
  std::string VelkoHost;
  std::string Version;
  std::string Build;
  ProfileUser User;
  std::optional<ProfileProxy> Proxy;
  std::string AppVersionInfoJsonString;

  void Fields(engine::Fields& f);

  // The feature toggles in `AppVersionInfoJsonString`, if it has any. Throws `BadData` when that holds no object.
  const std::optional<Toggles>& AppVersionInfo() const;

 private:
  struct VersionInfo {
    std::optional<Toggles> FeatureToggles;

    void Fields(engine::Fields& f);
  };

  mutable std::optional<VersionInfo> _versionInfo;
};

}  // namespace host
