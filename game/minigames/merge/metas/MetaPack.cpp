/*
 * Makes the linked metas of the game out of flat network records. MetaResolver first creates empty
 * items, then fills them, links them into chains, works out which generators each one comes from,
 * and resolves the orders last. What can't be played is refused with BadData, whose text names the
 * place in the content; lesser faults, such as a missing icon, are only warned about. The metas
 * are shared by reference, so one that is handed out early is complete once Resolve returns.
 */
#include "game/minigames/merge/metas/MetaPack.h"

#include "engine/draw/Sprite.h"
#include "game/core/ext/StringExtensions.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/config/RootConfigPack.h"

namespace minigames::merge {

namespace {

// In the order of their keys; those with the same one stay as they are.
template <class T, class GetKey>
void SortBy(std::vector<T>& items, GetKey getKey) {
  // A multimap keeps equal keys in the order of insertion, which makes the sort stable. The key's
  // type is only deduced from items[0], never read, so an empty list is fine.
  std::multimap<decltype(getKey(items[0])), T> sorted;
  for (auto& item : items) sorted.emplace(getKey(item), item);
  items.clear();
  for (auto& [key, item] : sorted) items.push_back(item);
}

// By their own levels; those without a chain come last.
void SortHighestFirst(std::vector<WeakRef<const ItemMeta>>& items) {
  // Levels are negated to put the highest first: level 2 gives -2 and level 0 gives 0, while an
  // item without a chain gets 1 and so follows them all. This needs the chains, so it can't run
  // before ResolveSequences.
  SortBy(items, [](auto& item) { return item->Sequence ? -item->Sequence->GetLevel(item->Id) : 1; });
}

// Makes metas of records. Each function takes the place that it is at, for the text of a refusal.
class MetaResolver {
 public:
  MetaResolver(const FullNetworkMeta& content, const MetaLooks& looks) : _content(content), _looks(looks) {}

  // The order matters: chains and orders look items up, and the search for generators sorts by
  // levels in the chains.
  Ref<const MetaPack> Resolve() {
    ResolveItems();
    ResolveSequences();
    FindSourceGenerators();
    ResolveOrders();
    return _pack;
  }

 private:
  using Items = std::vector<WeakRef<const ItemMeta>>;

  // A later record changes an earlier one of the same id, but neither its booster nor an icon that it doesn't name.
  tsl::ordered_map<std::string, ItemNetworkMeta> GatherItems() const {
    tsl::ordered_map<std::string, ItemNetworkMeta> records;
    for (auto& record : _content.Items) {
      // An id that comes again keeps the place of its first record, as the ordered map only has
      // its value replaced.
      auto [entry, isNew] = records.try_emplace(record.Id, record);
      if (isNew) continue;
      auto earlier = std::exchange(entry.value(), record);
      auto& changed = entry.value();
      // Taken over even if the later record has a booster of its own, or the earlier one had none.
      changed.ApplicabilityConfig = earlier.ApplicabilityConfig;
      if (IsEmpty(changed.SmallIcon)) changed.SmallIcon = earlier.SmallIcon;
      if (IsEmpty(changed.LargeIcon)) changed.LargeIcon = earlier.LargeIcon;
    }
    return records;
  }

  void ResolveItems() {
    auto records = GatherItems();
    // All items exist before any is filled, so a generator may name an item that comes later in
    // the content, or one that leads back to itself.
    for (auto& [id, record] : records) {
      auto item = _items[id] = New<ItemMeta>();
      item->Id = id;
      _pack->Items[id] = item;
    }
    for (auto& [id, record] : records) ResolveItem(fmt::format("items[{}]", id), record, *_items.at(id));
  }

  void ResolveItem(const std::string& place, const ItemNetworkMeta& record, ItemMeta& item) const {
    Refuse(IsEmpty(item.Id), place, ".id is empty");
    // Icons are looked up by name among the pictures that the caller has prepared; nothing is
    // loaded here.
    item.SmallIconSprite = FindIcon(place, "small", record.SmallIcon, _looks.ItemSmallSprites);
    item.LargeIconSprite = FindIcon(place, "large", record.LargeIcon, _looks.ItemLargeSprites);
    if (record.Size) {
      Refuse(*record.Size == Coord(), place, ".board.size is zero");
      item.Board = {*record.Size};
    }
    if (record.GeneratorConfig) item.Generator = ResolveGenerator(place + ".generator", *record.GeneratorConfig);
    if (record.LootConfig) item.SpecialItem = ResolveSpecialItem(place + ".special_item", *record.LootConfig);
    if (record.ApplicabilityConfig) item.Booster = ResolveBooster(place + ".booster", *record.ApplicabilityConfig);
    if (record.ActivationConfig) item.Activation = ResolveActivation(place + ".activation", *record.ActivationConfig);
    if (record.DestructibilityConfig) item.SellPrice = record.DestructibilityConfig->Price;
    item.InventoryPriority = record.InventoryPriority;
  }

  Ref<ItemPicture> FindIcon(const std::string& place, std::string_view size, const std::string& name,
                            const std::map<std::string, Ref<ItemPicture>>& sprites) const {
    // Two cases: without a name the item has no picture at all, while an unknown name gets the
    // error sprite.
    if (IsEmpty(name)) {
      Warn("{}.{} icon is empty", place, size);
      return nullptr;
    }
    auto sprite = sprites.find(name);
    if (sprite != sprites.end() && sprite->second) return sprite->second;
    Warn("{}.can't get {} icon sprite by name {}", place, size, name);
    return New<ItemPicture>(_looks.Config->ErrorSprite);
  }

  GeneratorMeta ResolveGenerator(const std::string& place, const GeneratorNetworkMeta& record) const {
    Refuse(record.Usages == 0, place, ".usages is 0");
    // A missing cooldown is allowed and stays missing; only one that is given must be above zero.
    Refuse(record.Cooldown && *record.Cooldown <= TimeSpan(), place, ".cooldown can't be negative or zero");
    Refuse(record.GeneratedItem.empty(), place, ".generated items is empty");
    return {.Usages = record.Usages,
            .GeneratedItems = ResolveWeights(place + ".GeneratedItems", record.GeneratedItem),
            .Cooldown = record.Cooldown,
            .EnergyConsumption = record.EnergyConsumption.value_or(1)};
  }

  SpecialItemMeta ResolveSpecialItem(const std::string& place, const LootNetworkMeta& record) const {
    Refuse(record.Amount == 0, place, ".amount is 0");
    // The config is keyed by the name of the loot type, such as "CURRENCY", so each type that the
    // content uses needs an entry there.
    std::string type(NameOf(record.Type));
    auto color = _looks.Config->SpecialItems.find(type);
    Refuse(color == _looks.Config->SpecialItems.end(), place, ".can't find special item config by " + type);
    return {.Type = record.Type, .Amount = record.Amount, .RewardColor = color->second};
  }

  GeneratorTimeBoosterMeta ResolveBooster(const std::string& place, const ApplicabilityNetworkMeta& record) const {
    float percentage = record.Percentage.value_or(0);
    // Written as a negation so that NaN is refused too. A missing percentage counts as 0 and is
    // refused as well.
    Refuse(!(percentage > 0), place, ".Percentage can't be negative or zero");
    // The small sprites are keyed by icon name, so the config's id has to match one of those. If
    // it doesn't, the booster still works, without this picture.
    auto sprite = _looks.ItemSmallSprites.find(_looks.Config->TimeBoosterUiItemId);
    bool isKnown = sprite != _looks.ItemSmallSprites.end() && sprite->second;
    if (!isKnown) Warn("{}.Can't resolve UiGeneratorSprite", place);
    return {.Percentage = percentage, .UiGeneratorSprite = isKnown ? sprite->second : nullptr};
  }

  ActivationMeta ResolveActivation(const std::string& place, const ActivationNetworkMeta& record) const {
    auto& required = record.RequiredItemMetaId;
    Refuse(record.Duration < TimeSpan(), place, ".time can't be negative");
    // The required item must exist, but it isn't stored: the meta keeps just the duration. A
    // duration of zero passes.
    Refuse(!IsEmpty(required) && !_items.contains(required), place,
           ".required_item_meta_id.can't find item meta by id " + required);
    return {record.Duration};
  }

  std::vector<WeightedItem> ResolveWeights(const std::string& list,
                                           const std::vector<WeightedNetworkItem>& records) const {
    std::vector<WeightedItem> items;
    for (auto& record : records) {
      // Each record before this one was either added or refused, so the size is also the index of
      // the record: the third one is named "[2]".
      auto place = fmt::format("{}[{}]", list, items.size());
      Refuse(IsEmpty(record.ItemMetaId), place, ".item id is empty");
      RefuseWeight(record.Weight, place);
      auto item = _items.find(record.ItemMetaId);
      Refuse(item == _items.end(), place, ".can't find item meta by id " + record.ItemMetaId);
      // Only a weak reference is kept; the pack is what holds the items.
      items.push_back({.Item = item->second, .Weight = record.Weight});
    }
    return items;
  }

  void ResolveSequences() {
    for (auto& record : _content.Sequences) {
      auto sequence = New<SequenceMeta>();
      if (!_pack->Sequences.try_emplace(record.Id, sequence).second) {
        Log::Error("content {} is already exists", record.Id);
        break;
      }
      sequence->Id = record.Id;
      // A chain without a visual of its own gets the default colour and no warning.
      auto color = _looks.Config->SequencesVisuals.find(record.Id);
      sequence->VisualColor =
          color == _looks.Config->SequencesVisuals.end() ? RootConfigPack::DefaultSequenceColor : color->second;

      for (auto& id : record.Items) {
        auto place = fmt::format("sequences[{}].items", record.Id);
        auto item = _items.find(id);
        Refuse(item == _items.end(), place,
               fmt::format("[{}].can't find item meta by id {}", sequence->ItemMetas.size(), id));
        // An item belongs to one chain at most, and stands in it once: a second mention in the
        // same list is refused here too. GetLevel relies on that for a single answer.
        Refuse(bool(item->second->Sequence), place,
               fmt::format(".[{}].resolve sequence error: sequence already resolved", id));
        item.value()->Sequence = sequence;
        sequence->ItemMetas.emplace_back(item->second);
      }
    }
  }

  void FindSourceGenerators() {
    Items generators;
    for (auto& [id, item] : _items) {
      if (item->Generator) generators.emplace_back(item);
    }
    // Sorted once up front: the lists below are filled in this order, so each of them is highest
    // first as well.
    SortHighestFirst(generators);
    std::map<std::string, Items> generatorsOf;
    for (auto& generator : generators) {
      for (auto& product : generator->Generator->GeneratedItems) generatorsOf[product.Item->Id].push_back(generator);
    }

    for (auto& [id, item] : _items) {
      auto& sources = item->SourceGenerators;
      // An item that no generator makes gets an empty list here.
      sources.ItemGenerators = generatorsOf[id];
      if (!item->Sequence) continue;
      std::set<std::string> known;
      for (auto& lower : item->Sequence->ItemMetas) {
        // Only items below this one count. In a chain A, B, C, the item C takes the generators of
        // A and B, and A takes none.
        if (lower->Id == id) break;
        for (auto& generator : generatorsOf[lower->Id]) {
          // A generator that makes several of the lower items is listed once. One without a chain
          // is left out here, though it stays in ItemGenerators.
          if (generator->Sequence && known.insert(generator->Id).second)
            sources.SequenceGenerators.push_back(generator);
        }
      }
      // They were gathered one lower item after the other, so their order has to be made again.
      SortHighestFirst(sources.SequenceGenerators);
    }
  }

  // All boxes and pools are there before an order refers to one.
  void ResolveOrders() {
    std::map<std::string, const OrderBoxNetworkMeta*> boxRecords;
    std::map<std::string, const OrderPoolNetworkMeta*> poolRecords;
    for (auto& record : _content.OrderBoxes) {
      // An empty box is passed over, while an empty pool is refused below. An order that unlocks
      // such a box is then refused in FindUnlocked, as the box isn't known.
      if (IsEmpty(record.Id) || record.OrderSequence.empty()) continue;
      // The emplace does the storing as well as the check, so it must run for each record. The
      // pointer leads into the content, which outlives the resolver.
      Refuse(!boxRecords.emplace(record.Id, &record).second, "orders", ".boxes has two with the id " + record.Id);
      _boxes[record.Id] = New<OrderBoxMeta>();
    }
    for (auto& record : _content.OrderPools) {
      Refuse(IsEmpty(record.Id) || record.WeightedOrders.empty(), "orders", ".pools has one without id or orders");
      Refuse(!poolRecords.emplace(record.Id, &record).second, "orders", ".pools has two with the id " + record.Id);
      _pools[record.Id] = New<OrderPoolMeta>();
    }

    _pack->Orders.Owners = _looks.Config->OrderOwnerNames;
    Refuse(_boxes.empty(), "orders", ".boxes is empty");
    // The map goes by id, so boxes and pools enter the pack in the order of their ids, not of the
    // records. The index in the place follows that order too.
    for (auto& [id, box] : _boxes) {
      ResolveBox(fmt::format("orders.boxes[{}]", _pack->Orders.Boxes.size()), *boxRecords.at(id), *box);
      _pack->Orders.Boxes.push_back(box);
    }
    Refuse(_pools.empty(), "orders", ".pools is empty");
    for (auto& [id, pool] : _pools) {
      ResolvePool(fmt::format("orders.pools[{}]", _pack->Orders.Pools.size()), *poolRecords.at(id), pool);
      _pack->Orders.Pools.push_back(pool);
    }
  }

  void ResolveBox(const std::string& place, const OrderBoxNetworkMeta& record, OrderBoxMeta& box) const {
    box.Id = record.Id;
    box.UnlockedOnStart = record.UnlockedOnStart;
    // A copy, as the content is const and the orders have to be sorted.
    auto orders = record.OrderSequence;
    // Orders with the same number stay in the order of the records. The index in a refusal counts
    // the sorted ones.
    SortBy(orders, [](auto& order) { return order.Number; });
    for (auto& order : orders) {
      box.Orders.push_back(ResolveOrder(fmt::format("{}[{}]", place, box.Orders.size()), order));
    }
  }

  void ResolvePool(const std::string& place, const OrderPoolNetworkMeta& record, const Ref<OrderPoolMeta>& pool) const {
    pool->Id = record.Id;
    // Zero or less leaves the depth at the default of OrderPoolMeta.
    if (record.OrderHistoryDepth > 0) pool->HistoryDepth = record.OrderHistoryDepth;
    for (auto& orderRecord : record.WeightedOrders) {
      auto orderPlace = fmt::format("{}.orders[{}]", place, pool->Orders.size());
      // Weights are checked for the orders of pools only; ResolveOrder, which boxes use too, takes
      // them unchecked.
      RefuseWeight(orderRecord.Weight, orderPlace);
      auto order = ResolveOrder(orderPlace + ".order", orderRecord);
      order->Pool = pool;
      pool->Orders.push_back(order);
    }
    // Lightest first. The places in refusals were made before this, so they count the orders as
    // the content lists them.
    SortBy(pool->Orders, [](auto& order) { return order->Weight; });
  }

  Ref<OrderMeta> ResolveOrder(const std::string& place, const OrderNetworkMeta& record) const {
    auto order = New<OrderMeta>();
    Refuse(IsEmpty(record.Id), place, ".id is empty");
    order->Id = record.Id;
    order->Weight = record.Weight;
    Refuse(record.ItemRequirements.empty(), place, ".items is empty");
    // Requirements and rewards both go through ResolveWeights, so each must name a known item and
    // have a proper weight.
    order->Items = ResolveWeights(place + ".items", record.ItemRequirements);
    order->ItemSlots = record.ItemRequirementSlotCount;
    Refuse(order->ItemSlots < 1 || order->ItemSlots > 3, place, ".item slots must be in [1-3] range");
    Refuse(record.OrderRewards.empty(), place, ".rewards is empty");
    order->Rewards = ResolveWeights(place + ".rewards", record.OrderRewards);
    order->RewardSlots = record.RewardSlotCount;

    if (auto& completion = record.CompletionConfig) {
      order->CompletionOrderSlots = completion->AdditionalOrderCapacity.value_or(0);
      // What is unlocked may still be empty at this point, or even be the pool or box that this
      // order belongs to; it is filled in its own turn.
      order->CompletionPool = FindUnlocked(place + record.Id, "pool", completion->UnlockedPoolBusinessId, _pools);
      order->CompletionBox = FindUnlocked(place + record.Id, "box", completion->UnlockedBoxBusinessId, _boxes);
    }
    return order;
  }

  template <class T>
  Ref<T> FindUnlocked(const std::string& place, std::string_view kind, const std::string& id,
                      const std::map<std::string, Ref<T>>& all) const {
    // No id means that nothing is unlocked, which is fine; an id that leads nowhere is refused.
    if (IsEmpty(id)) return nullptr;
    auto found = all.find(id);
    Refuse(found == all.end(), place, fmt::format(": can't find order {} meta by id {}", kind, id));
    return found->second;
  }

  // The text is built by the caller even if nothing is wrong, so an argument must not use what the
  // check is about to refuse, such as an iterator at the end.
  static void Refuse(bool isWrong, std::string_view place, std::string_view why) {
    if (isWrong) throw BadData(fmt::format("{}{}", place, why));
  }
  static void RefuseWeight(float weight, std::string_view place) {
    // Refuses zero, negative weights, NaN and even the smallest positive float itself.
    Refuse(!(weight > std::numeric_limits<float>::denorm_min()), place, ".weight is too small");
  }

  template <class... Args>
  void Warn(fmt::format_string<Args...> format, Args&&... args) const {
    TryInvoke(_looks.ShowValidationWarning, fmt::format(format, std::forward<Args>(args)...));
  }

  // Both are only referred to, so they must outlive the resolver.
  const FullNetworkMeta& _content;
  const MetaLooks& _looks;
  Ref<MetaPack> _pack = New<MetaPack>();
  // Keeps the order of the content and gives access for changes while the chains and sources are
  // filled in.
  tsl::ordered_map<std::string, Ref<ItemMeta>> _items;
  std::map<std::string, Ref<OrderBoxMeta>> _boxes;
  std::map<std::string, Ref<OrderPoolMeta>> _pools;
};

}  // namespace

Ref<const ItemMeta> MetaPack::FindItem(const std::string& id) const {
  auto item = Items.find(id);
  return item == Items.end() ? nullptr : item->second;
}

Ref<const MetaPack> ResolveMetas(const FullNetworkMeta& content, const MetaLooks& looks) {
  // The resolver lives for this one call and nothing in it waits, so the references it holds stay
  // valid throughout.
  return MetaResolver(content, looks).Resolve();
}

}  // namespace minigames::merge
