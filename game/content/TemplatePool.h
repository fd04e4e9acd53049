/*
 * Keeps a fixed set of templates by key and leaves the making and reusing of copies to
 * `BaseTemplatePool`. The constructors for a list and for a single template both build a map and
 * pass it to the first one, which checks it. After that the keys and templates stay as they are,
 * and `Get` looks one up and asks the base for a copy.
 */
#pragma once

#include "game/content/BaseTemplatePool.h"

namespace content {

// A template that tells its key itself.
class IPoolableContent {
 public:
  virtual ~IPoolableContent() = default;
  virtual std::string Key() const = 0;
};

// A pool of templates that are known from the beginning: several with a key each, or a single one without.
template <class T>
class TemplatePool final : public BaseTemplatePool<T> {
 public:
  using Templates = tsl::ordered_map<std::string, Ref<T>>;

  TemplatePool(Templates templates, Transform* parent, bool worldPosStays)
      : BaseTemplatePool<T>(parent, worldPosStays), _templates(std::move(templates)) {
    // Keys keep the order in which the templates were given, as the map is an ordered one.
    for (auto& [key, original] : _templates) _availableKeys.push_back(key);
    auto isMissing = [](auto& entry) { return !entry.second; };
    if (_templates.empty() || std::ranges::any_of(_templates, isMissing)) {
      throw NullReference("Invalid template collection");
    }
  }
  // They are `IPoolableContent`.
  TemplatePool(const std::vector<Ref<T>>& poolableTemplates, Transform* parent, bool worldPosStays)
      : TemplatePool(ByKey(poolableTemplates), parent, worldPosStays) {}
  TemplatePool(Ref<T> original, Transform* parent, bool worldPosStays)
      : TemplatePool(Templates{{"", std::move(original)}}, parent, worldPosStays) {}

  const std::vector<std::string>& AvailableKeys() const { return _availableKeys; }

  bool Has(const std::string& key) const { return _templates.contains(key); }
  // An unknown key makes `at` throw `std::out_of_range`. The default key is the one under which
  // the single-template constructor files its template.
  Ref<T> Get(const std::string& key = "") { return this->GetOrCreateInstance(key, _templates.at(key)); }

 private:
  static Templates ByKey(const std::vector<Ref<T>>& poolableTemplates) {
    Templates templates;
    for (auto& original : poolableTemplates) {
      auto poolable = original.template As<IPoolableContent>();
      if (!poolable) throw NullReference("Object is not poolable");
      // `emplace` keeps the first entry, so a repeated key is noticed here instead of dropping a
      // template unseen.
      if (!templates.emplace(poolable->Key(), original).second) {
        throw ArgumentError(fmt::format("Duplicated template key {}", poolable->Key()));
      }
    }
    return templates;
  }

  Templates _templates;
  std::vector<std::string> _availableKeys;
};

}  // namespace content
