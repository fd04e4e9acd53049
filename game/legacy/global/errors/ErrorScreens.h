#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/legacy/global/errors/ErrorScreen.h"

// The error screens that the game draws itself.
namespace legacy {

// Something went wrong, or there is no network. Without a callback, its button has the town loaded anew.
class CommonErrorScreen : public ErrorScreen {
 public:
  void Fields(engine::Fields& f) override;

  ErrorScreenType Type() const override { return ErrorScreenType::CommonError; }
  // The header is 0, the body 1. An empty text stands for the usual one.
  void SetText(const std::string& text, int index) override;

 protected:
  void OnButtonClicked() override;

 private:
  std::vector<Ref<Text>> _texts;
};

// The host has to tell anew who the player is.
class RotationTokenErrorScreen final : public CommonErrorScreen {
 public:
  ErrorScreenType Type() const override { return ErrorScreenType::RotationToken; }

 private:
  void OnButtonClicked() override;
  void OnUserUpdated(const host::UserResultResponse& user);

  Ref<SerialDisposable> _waitNativeResp = AddTo(this, New<SerialDisposable>());
};

// The town hasn't opened where the player is.
class ForbiddenLocationScreen final : public ErrorScreen {
 public:
  // Whether the player may start all the same, or only try again.
  enum class ForbiddenRegionCase { Start, Try };

  ForbiddenRegionCase RegionCase = ForbiddenRegionCase::Start;

  void Enable() override;
  ErrorScreenType Type() const override { return ErrorScreenType::ForbiddenLocation; }

 private:
  void OnButtonClicked() override;
};

// There is a newer version, which the button leads to.
class UpdateRequiredScreen final : public ErrorScreen {
 public:
  static constexpr std::string_view StoreAppUrl = "https://tovnik.example/update";

  ErrorScreenType Type() const override { return ErrorScreenType::UpdateRequired; }

 private:
  void OnButtonClicked() override;
};

// The town has moved to another application, which the button leads to.
class AppMigratedScreen final : public ErrorScreen {
 public:
  void Fields(engine::Fields& f) override;

  ErrorScreenType Type() const override { return ErrorScreenType::AppMigrated; }
  // An empty text stands for the usual one. Without a link, the button does nothing.
  void SetTexts(std::string_view header, std::string_view body, std::string_view button, std::string appUrl);

 private:
  void OnButtonClicked() override;

  Ref<Text> _headerText, _bodyText, _buttonText;
  std::string _headerDefaultText, _bodyDefaultText, _buttonDefaultText;
  std::string _appUrl;
};

}  // namespace legacy
