/*
 * Turns two kinds of broker message into products on the map: a refresh fetches the whole list and
 * deals it out by meta type, a spawn hands a single product on. Refreshes run as coroutines, and
 * `_isAsked` folds a plain request that arrives during another plain one into the answer still
 * awaited, while a preloading request runs by itself. Products are shown before any model is
 * preloaded, so showing them doesn't wait for the models.
 */
#include "game/legacy/products/ProductsRefreshEntity.h"

#include "engine/streams/MessageBroker.h"
#include "engine/tasks/AwaitStream.h"
#include "game/legacy/products/ProductsParser.h"

namespace legacy {

ProductsRefreshEntity::ProductsRefreshEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& messages = The<MessageBroker>();
  AddTo(this, messages.Receive<ProductsRefreshRequestMessage>().Subscribe([this](auto& request) { Refresh(request); }));
  AddTo(this, messages.Receive<ProductSpawnRequestMessage>().Subscribe([this](auto& request) { Spawn(request); }));
}

// Taken by value: the coroutine still reads the request after its first wait, when the published
// message may be gone.
Task<> ProductsRefreshEntity::Refresh(ProductsRefreshRequestMessage request) {
  auto parser = The<api::ApiData>().Get<ProductsParser>();
  // Whoever asks meanwhile gets the same answer, which has to be from after their question.
  if (!request.PreloadAssets && std::exchange(_isAsked, true)) co_return parser->SetDirty();
  // What stands there stays until then: the player may have moved it since the last answer.
  while (!co_await parser->RequestAnew()) co_await parser->DataChanged();
  // The wait may have outlived this object, and members are used from here on.
  if (IsDisposed()) co_return;
  if (!request.PreloadAssets) _isAsked = false;
  auto products = parser->GetLoadedData().value_or(std::vector<api::ProductData>());
  Show(products);
  // Showing runs the code of subscribers, which may dispose of this object, so that is checked
  // again.
  if (IsDisposed() || !request.PreloadAssets) co_return;
  std::vector<std::string> assetKeys;
  for (auto& product : products) assetKeys.push_back(product.MetaData.AssetKey);
  PreloadAssets(std::move(assetKeys), request.RequestSender);
}

// Products of any other meta type are dropped. The lists of vehicles and people are sent even when
// they are empty.
void ProductsRefreshEntity::Show(const std::vector<api::ProductData>& products) {
  auto ofType = [&](std::string_view metaType) {
    std::vector<api::ProductData> matching;
    std::ranges::copy_if(products, std::back_inserter(matching),
                         [&](auto& product) { return product.MetaData.MetaType == metaType; });
    return matching;
  };
  if (auto buildings = TryInvoke(_ctx.GetProductDelegate, ProductDelegateType::Building)) {
    buildings->Refresh(ofType("IMMOVABLE"));
  }
  _ctx.SpawnInitialProducts->Execute(ofType("VEHICLE"));
  _ctx.SpawnInitialProducts->Execute(ofType("PERSON"));
  _isProductsRefreshed->Set(true);
  The<MessageBroker>().Publish(ProductsRefreshedResponseMessage());
}

// Who waits for the town would wait for ever if one missing model counted.
Task<> ProductsRefreshEntity::PreloadAssets(std::vector<std::string> assetKeys, Ref<Object> requestSender) {
  // All loads are begun before the first is awaited, so they overlap. Two products with the same
  // key ask for it twice.
  std::vector<Task<>> loads;
  for (auto& key : assetKeys) loads.push_back(TryInvoke(_ctx.LoadAsset, key));
  for (auto& load : loads) {
    try {
      co_await load;
    } catch (...) {
      Log::Exception();
    }
    if (IsDisposed()) co_return;
  }
  // Without any keys this is sent straight away, so the sender gets its answer for an empty list
  // too.
  The<MessageBroker>().Publish(ProductAssetsLoadedMessage{requestSender});
}

void ProductsRefreshEntity::Spawn(const ProductSpawnRequestMessage& request) {
  if (request.ProductDelegateType != ProductDelegateType::Building) {
    return _ctx.SpawnNewProduct->Execute(request.ProductData);
  }
  auto buildings = TryInvoke(_ctx.GetProductDelegate, ProductDelegateType::Building);
  TryInvoke(request.SpawnedCallback, buildings ? buildings->SpawnOne(request.ProductData) : nullptr);
}

}  // namespace legacy
