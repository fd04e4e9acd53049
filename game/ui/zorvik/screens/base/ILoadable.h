#pragma once

namespace ui::zorvik {

// Something whose content takes a while to come.
class ILoadable {
 public:
  virtual ~ILoadable() = default;
  // Calls back once, when everything is there.
  virtual void Load(std::function<void()> onComplete) = 0;
};

// What is to be seen meanwhile.
class ILoadPlaceholder {
 public:
  virtual ~ILoadPlaceholder() = default;
  virtual void Show(bool immediate, std::function<void()> onComplete) = 0;
  virtual void Hide(bool immediate, std::function<void()> onComplete) = 0;
};

}  // namespace ui::zorvik
