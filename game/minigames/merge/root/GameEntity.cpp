/*
 * Builds one run of the merge game out of its context and ties the parts together. The rules sit
 * in the middle: they call out to sounds, haptics and quests through functions given at
 * construction, while display, hints, orders, interface, controls and tutorial are built around
 * them. Finger gestures come in through the input logic, become places on the board and reach the
 * rules by way of the controls. For an orderly end, `PrepareToQuit` has to finish before the
 * entity is disposed.
 */
#include "game/minigames/merge/root/GameEntity.h"

#include "engine/canvas/Button.h"
#include "engine/draw/Camera.h"
#include "engine/scene/Instantiate.h"
#include "engine/streams/SerialDisposable.h"
#include "engine/tasks/Waits.h"
#include "game/minigames/match3/input/UserInputLogic.h"
#include "game/minigames/merge/actions/ClaimOrderGameActionLogic.h"
#include "game/minigames/merge/controls/UserControlLogic.h"
#include "game/minigames/merge/display/CameraView.h"
#include "game/minigames/merge/display/GridCollectDisplayLogic.h"
#include "game/minigames/merge/display/GridPointerLogic.h"
#include "game/minigames/merge/hints/CombineItemsHintLogic.h"
#include "game/minigames/merge/hints/TimeBoosterHintLogic.h"
#include "game/minigames/merge/network/Changesets.h"
#include "game/minigames/merge/network/UserSyncEntity.h"
#include "game/minigames/merge/orders/OrdersEntity.h"
#include "game/minigames/merge/orders/cards/OrdersDisplayLogic.h"
#include "game/minigames/merge/orders/emulation/EmulationEntity.h"
#include "game/minigames/merge/quests/QuestEntity.h"
#include "game/minigames/merge/quests/QuestUiView.h"
#include "game/minigames/merge/quests/QuestsPredictLogic.h"
#include "game/minigames/merge/sounds/SoundsEntity.h"
#include "game/minigames/merge/tutorial/TutorialEntity.h"
#include "game/minigames/merge/ui/RestartUiView.h"
#include "game/minigames/merge/ui/counters/CountersLogic.h"
#include "game/minigames/merge/ui/inventory/InventoryDisplayLogic.h"
#include "game/minigames/merge/ui/items/ItemDetailsUiLogic.h"
#include "game/minigames/merge/ui/items/ItemInfoDisplayLogic.h"

namespace minigames::merge {

namespace {

// Both parameters are taken by value, so the coroutine keeps its own client and step while it
// waits for the answer. References could dangle once the caller has returned.
Task<> TellOfStep(Ref<network::INetworkClient> client, std::string step) {
  co_await TutorialPassStepPostRequest(client).PostAsync(step);
}

}  // namespace

// The board is filled with the rules. What is added later finds it so, and hears of all that happens from then on.
GameEntity::GameEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  // Read from the member, as `ctx` itself has been moved from by now.
  auto& saved = _ctx.UserNetworkState;
  // Clamped before the cast, since an energy of -1 would turn into 4294967295 as a `uint32_t`.
  _ctx.Analytics->SendMergeGameStarted(uint32_t(std::max(0, saved.Energy.Fullness.Current)), saved.Board.Items);
  // The order matters, as steps use what earlier ones have set. The rules take `_sync`, the hints
  // and orders need `_rules`, the display takes the pointer in `_orders`, the controls copy the
  // function that the hints leave, and the tutorial takes `_itemInfo` from the interface. A step
  // moved ahead of its source would get a null or an empty function.
  AddSounds();
  AddSync();
  AddRules();
  AddHints();
  AddOrders();
  AddQuests();
  AddDisplay();
  AddInterface();
  AddControls();
  AddTutorial();
}

GameEntity::~GameEntity() = default;

Task<> GameEntity::PrepareToQuit() {
  // Started first and awaited last, so the music fades while the claim and the backend are waited
  // for, instead of adding its time to theirs.
  auto silence = _sounds->PrepareToQuit();
  // What a customer gives is on its way for a moment.
  co_await WaitUntil([this] { return !_rules->ClaimOrder->IsProcessingOrderClaim(); });
  // The wait may span many frames, and the entity may be disposed in the meantime. Then `_sync` is
  // left alone and nothing more is waited for.
  if (IsDisposed()) co_return;
  // Has to come before `WhenTold`, so that changes still held back are among those waited for.
  _sync->ForceSync();
  co_await The<Changesets>().WhenTold();
  co_await silence;
}

void GameEntity::AddSounds() {
  // The sounds are made before the rules, so the function looks `_rules` up at each call instead
  // of capturing its value, and gives a combo of 0 until they exist.
  auto combo = [this] { return _rules ? _rules->Parts().Combo->ComboStatus->Value() : 0; };
  _sounds = AddTo(this, New<SoundsEntity>({.MusicView = _ctx.SceneConfig->MusicView,
                                           .MergeSoundView = _ctx.SceneConfig->MergeSoundView,
                                           .GetMergeComboStatus = combo}));
}

void GameEntity::AddSync() {
  _sync = AddTo(
      this, New<UserSyncEntity>({.ApplicationFocus = _ctx.ApplicationFocus,
                                 .Analytics = _ctx.Analytics,
                                 .Version = _ctx.Version,
                                 .ToggleNetworkSyncTime2 = _ctx.ToggleNetworkSyncTime2,
                                 .OrdersEmulationEnabled = _ctx.ToggleOrdersEmulationEnabled,
                                 .ShowRestart = [this] { _ctx.SceneConfig->RestartUiView->Show(_ctx.OnRestart); }}));
}

void GameEntity::AddRules() {
  auto haptics = AddTo(this, New<HapticLogic>(_ctx.PlayHaptic));
  // `QuestEntity` gets a copy of the same list in `AddQuests`. Both copies point to the same
  // `Progress` objects, so what is foreseen here reaches it too.
  auto quests = AddTo(this, New<QuestsPredictLogic>(_ctx.PredictableQuests));
  _rules = AddTo(
      this, New<GameRules>(
                {.Services = {.Metas = _ctx.MetaPack,
                              .GetCurrentUtcTime = _ctx.GetCurrentUtcTime,
                              .ApplicationFocus = _ctx.ApplicationFocus,
                              .Sync = _sync,
                              .Analytics = _ctx.Analytics,
                              .PlaySound = [this](MergeSound sound) { _sounds->Play(sound); },
                              .PlayHaptic = [haptics](HapticCue cue) { haptics->Play(cue); },
                              .QuestPredictItemsCombined = [quests] { quests->ItemsCombined(); },
                              .QuestPredictOrdersCompleted = [quests] { quests->OrderCompleted(); },
                              .QuestPredictCurrencyObtained = [quests](int amount) { quests->CoinsObtained(amount); }},
                 .BoardSize = _ctx.SceneConfig->GridDisplayView->Size,
                 .UserNetworkState = _ctx.UserNetworkState}));
  // Whatever ends the game now, the customer has paid.
  AddTo(this, _rules->Orders->ActiveOrders()->CountChanged().Subscribe([this] { _sync->SyncSoon(); }));
}

void GameEntity::AddHints() {
  auto& game = _rules->Parts();
  AddTo(this, New<CombineItemsHintLogic>(
                  {.Board = game.Board, .Channels = game.Channels, .Config = _ctx.ConfigPack->CombineHintConfig}));
  auto boosters =
      AddTo(this, New<TimeBoosterHintLogic>({.Board = game.Board,
                                             .Channels = game.Channels,
                                             .Config = _ctx.ConfigPack->BoosterAttractConfig,
                                             .MinItemsIntersection = _ctx.ConfigPack->MinItemsIntersection}));
  // Kept for `AddControls`, which copies it. The captured `boosters` keeps the hint logic alive as
  // long as the function.
  _getTimeBoosterAttractTarget = [boosters](Vec2 place, const Ref<ItemEntity>& dropped) {
    return boosters->GetBoosterAttractTarget(place, dropped);
  };
}

void GameEntity::AddOrders() {
  _orders = AddTo(this, New<OrdersDisplayLogic>({.SceneConfig = _ctx.SceneConfig, .Rules = _rules}));
  if (!_ctx.ToggleOrdersEmulationEnabled) return;
  // Holds one emulation at most, as setting a new value disposes the one before. With values true,
  // false, true, the first emulation is made, then disposed by the null, and a second one is built
  // from scratch.
  auto emulation = AddTo(this, New<SerialDisposable>());
  AddTo(this, _ctx.ToggleOrdersEmulationEnabled->Subscribe([this, emulation](bool isEnabled) {
    _orders->SetEmulationEnabled(isEnabled);
    emulation->Set(isEnabled ? MakeEmulation() : nullptr);
  }));
}

Ref<IDisposable> GameEntity::MakeEmulation() const {
  // The close button serves to find the screen it lies on, so the emulation's view becomes its
  // sibling. The button must have a parent for this.
  auto& screen = *_ctx.SceneConfig->CloseButton->GetTransform().Parent();
  return New<EmulationEntity>({Instantiate(_ctx.ConfigPack->EmulationUiView, &screen), _rules->Orders});
}

void GameEntity::AddQuests() {
  AddTo(this, New<QuestEntity>({.View = _ctx.SceneConfig->QuestUiView,
                                .PredictableQuests = _ctx.PredictableQuests,
                                .IsMandatoryTutorialStep = _rules->Parts().Channels->IsMandatoryStep,
                                .GoToCollectReward = _ctx.GoToCollectReward}));
}

void GameEntity::AddDisplay() {
  auto view = _ctx.SceneConfig->GridDisplayView;
  auto& game = _rules->Parts();
  // The lambda takes a plain pointer, so the display gets no share in owning the orders. The
  // pointer is copied now, hence `AddOrders` must have run.
  auto items = AddTo(this, New<GridDisplayLogic>({.View = view,
                                                  .ConfigPack = _ctx.ConfigPack,
                                                  .Game = game,
                                                  .TilemapDictionary = _ctx.TilemapDictionary,
                                                  .GetOrderPlace = [orders = _orders.Get()](IntoOrder line) {
                                                    return orders->PlaceOf(line);
                                                  }}));
  AddTo(this, New<GridPointerLogic>({.View = view, .Items = items, .ConfigPack = _ctx.ConfigPack, .Game = game}));
  AddTo(this, New<GridCollectDisplayLogic>({.View = view,
                                            .Channels = game.Channels,
                                            .Templates = _ctx.ConfigPack->EnergyCollectTemplates,
                                            .EnergyCollectTarget = _ctx.SceneConfig->EnergyCollectTarget}));
}

void GameEntity::AddInterface() {
  auto& scene = *_ctx.SceneConfig;
  AddTo(this, New<CountersLogic>({.Energy = scene.EnergyUiView,
                                  .Currency = scene.CurrencyUiView,
                                  .BoardIsFull = scene.BoardIsFullUiView,
                                  .Game = _rules->Parts()}));
  AddTo(this, New<InventoryDisplayLogic>({.View = scene.InventoryUiView, .Rules = _rules}));
  AddTo(this, New<ItemDetailsUiLogic>({.View = scene.ItemDetailsUiView, .Rules = _rules}));
  _itemInfo = AddTo(this, New<ItemInfoDisplayLogic>({.View = scene.ItemInfoUiView, .Rules = _rules}));
}

void GameEntity::AddControls() {
  // Takes a screen position to the board in two steps: the camera turns it into a ray, and the
  // board turns the ray into a place. The camera is asked at each call, not once, so a camera that
  // has changed since is taken into account.
  auto placeOf = [camera = _ctx.SceneConfig->CameraView, board = _ctx.SceneConfig->GridDisplayView](Vec2 screenPos) {
    return board->RayToPlace(camera->Camera()->ScreenToRay(screenPos));
  };
  auto controls = AddTo(this, New<UserControlLogic>({.Rules = _rules,
                                                     .ScreenPosToPlace = placeOf,
                                                     .GetTimeBoosterAttractTarget = _getTimeBoosterAttractTarget,
                                                     .MinItemsIntersection = _ctx.ConfigPack->MinItemsIntersection}));
  AddTo(this, New<match3::UserInputLogic>([controls](match3::ActionType gesture, Vec2 screenPos) {
          switch (gesture) {
            case match3::ActionType::Click: return controls->Tap(screenPos);
            case match3::ActionType::Down: return controls->Down(screenPos);
            case match3::ActionType::Drag: return controls->Drag(screenPos);
            case match3::ActionType::Up: return controls->Up(screenPos);
          }
        }));
}

void GameEntity::AddTutorial() {
  // Not a coroutine itself: it hands back the task of `TellOfStep`, which owns its arguments, so
  // the running request doesn't depend on this lambda's captures. Without a client the task is
  // done at once, and the tutorial needn't treat that case apart.
  auto passStep = [client = _ctx.NetworkClient](std::string step) -> Task<> {
    return client ? TellOfStep(client, std::move(step)) : Task<>::Done();
  };
  AddTo(this, New<TutorialEntity>({.Scene = _ctx.SceneConfig,
                                   .Game = _rules->Parts(),
                                   .ItemInfo = _itemInfo,
                                   .PassedSteps = _ctx.PassedTutorialSteps,
                                   .RequestPassStep = passStep}));
}

// While all of it is still there.
void GameEntity::OnDispose() { _ctx.Analytics->SendMergeGameClosed(_rules->Parts().Energy->Current()->Value()); }

}  // namespace minigames::merge
