/*
 * Turns a bonus that is used, hit or delivered by airplane into hits on the board. `Activate`
 * records the bonus and its partner in a `Use`, waits for the fuse and picks the effect for one or
 * for a pair; `Land` starts from a bare cell instead. An effect gathers its cells, usually marks
 * where carpet goes in the shared heat map, and gives the group to `DestroyPieces`. Marks have to
 * be in place before that call. Bonuses destroyed on the way come back through `Destroyed()` and
 * go off in turn.
 */
#include "game/minigames/match3earlier/bonuses/ComboBonus.h"

#include "engine/random/Random.h"
#include "engine/tweens/Sequence.h"

namespace minigames::match3earlier {

using enum PieceType;

namespace {

// In seconds: until a bonus goes off that was hit, or that a rainbow ball has made; and between the steps of a pair.
constexpr float FuseOfTheHit = 0.15f, FuseOfTheNew = 0.6f, Step = 0.25f;
// From one cell of a line to the next.
constexpr float Sweep = 0.03f;
// For as long as an airplane takes off, nothing comes into the cells around it.
constexpr float TakeOffTime = 0.6f;
// Effects have their own fuse, which has burnt already.
constexpr float AtOnce = 20;

bool IsRocket(PieceType type) { return type == RowRocket_7 || type == ColumnRocket_8; }

}  // namespace

ComboBonus::ComboBonus(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& channels = *_ctx.Channels;
  AddTo(this, channels.UseBonus->Subscribe([this](const Ref<GamePiece>& bonus, float delay,
                                                  const Ref<GamePiece>& partner) { Activate(bonus, delay, partner); }));
  AddTo(this, channels.AirplaneLanded->Subscribe(
                  [this](IntVec2 cell, PieceType cargo, bool isFromCarpet) { Land(cell, cargo, isFromCarpet); }));
  // Groups usually contain the bonus that caused them, so its own destruction is told here too.
  // `GoOff()` has to refuse it in `Activate`, or it would go off again.
  AddTo(this, _ctx.Destroyer->Destroyed().Subscribe([this](const Ref<GamePiece>& piece) {
    if (IsBonus(piece->Type)) Activate(piece, FuseOfTheHit, nullptr);
  }));
}

void ComboBonus::After(float seconds, std::function<void()> act) {
  New<Sequence>()->AppendInterval(seconds)->Append(this, std::move(act));
}

// Types and cells are copied into the `Use` now, because the pieces may be gone when the fuse has
// burnt.
void ComboBonus::Activate(const Ref<GamePiece>& bonus, float delay, const Ref<GamePiece>& partner) {
  if (!bonus || !bonus->GoOff()) return;
  Use use{.First = bonus, .Second = partner, .Type = bonus->Type, .Origin = bonus->Position, .Fuse = delay};
  if (partner) {
    use.SecondType = partner->Type;
    use.SecondCell = partner->Position;
  }
  bool isPair = IsBonus(use.SecondType);
  // The partner is spent along with the first, and must not start an effect of its own when it is
  // destroyed.
  if (isPair) partner->GoOff();
  if (use.Is(RainbowBall_10) && use.Type != use.SecondType && _ctx.Audio) _ctx.Audio->Cube();
  if (delay > 0) bonus->WindUp(delay);
  After(delay, [this, use, isPair]() mutable {
    // It may have fallen since.
    if (use.First) use.Origin = use.First->Position;
    // An airplane by itself is seen until it takes off.
    if (isPair || use.Type != Airplane_11) HideSpent(use);
    isPair ? GoOffTogether(use) : GoOffAlone(use);
  });
}

void ComboBonus::GoOffAlone(const Use& use) {
  switch (use.Type) {
    case RowRocket_7: return FireRockets(use, true, false);
    case ColumnRocket_8: return FireRockets(use, false, true);
    case Bomb_9: return Explode(use, 2);
    case Airplane_11: return TakeOff(use, Airplane_11);
    case RainbowBall_10: return CollectOneKind(use);
    default: return;
  }
}

// The order of the checks decides: a rainbow ball comes before an airplane, and that before a
// bomb. Whichever of the two was moved makes no difference to the choice.
void ComboBonus::GoOffTogether(const Use& use) {
  // What a rainbow ball multiplies, or else an airplane carries.
  auto carrier = use.Is(RainbowBall_10) ? RainbowBall_10 : Airplane_11;
  // For a bomb and an airplane, the carrier is the airplane and `other` the bomb. For two of the
  // carrier's type, `other` is that type again, which selects the effect for equals.
  PieceType other = use.Type == carrier ? use.SecondType : use.Type;
  if (use.Is(RainbowBall_10)) return other == RainbowBall_10 ? CollectAll(use) : TurnOneKindInto(use, other);
  if (use.Is(Airplane_11)) return other == Airplane_11 ? TakeOffTogether(use) : TakeOff(use, other);
  // Two rockets are left here, and they make a cross whichever way each of them points.
  if (!use.Is(Bomb_9)) return FireRockets(use, true, true);
  use.Type == use.SecondType ? Explode(use, 3) : FireThickRockets(use);
}

// Both flags together mean a pair, which starts without the 0.2 seconds that a single rocket
// waits.
void ComboBonus::FireRockets(const Use& use, bool isRow, bool isColumn) {
  bool isPair = isRow && isColumn;
  if (_ctx.Audio) _ctx.Audio->Rocket();
  for (auto [isFired, axis] : {std::pair(isColumn, Directions::Up), std::pair(isRow, Directions::Right)}) {
    if (!isFired) continue;
    ShowRocket(use.Origin, axis == Directions::Right);
    Hit(use, At(LineThrough(use, axis), use),
        {.TypeDestroyPiece = TypeDestroyPiece::BonusRocket,
         .DestroyTime = isPair ? 0 : 0.2f,
         .DestroyInterval = Sweep,
         .InitialPiece = use.First});
  }
}

// Three columns, and a moment later three rows, whose rockets are seen before that.
void ComboBonus::FireThickRockets(const Use& use) {
  static constexpr std::array Offsets{0, -1, 1};
  // Swapping x and y of the axis gives the sideways step. From {3, 3}, going up covers columns 3,
  // 2 and 4; going right covers rows 3, 2 and 4.
  auto show = [this, use](IntVec2 axis) {
    if (_ctx.Audio) _ctx.Audio->Rocket();
    for (int offset : Offsets) ShowRocket(use.Origin + IntVec2(axis.y, axis.x) * offset, axis == Directions::Right);
  };
  auto hit = [this, use](IntVec2 axis) {
    Cells cells;
    for (int offset : Offsets) {
      auto line = LineThrough(use, axis, IntVec2(axis.y, axis.x) * offset);
      cells.insert(cells.end(), line.begin(), line.end());
    }
    // Gathered when this runs, so the rows, half a second later, hit what stands there by then.
    auto group = At(cells, use);
    // The lines are drawn around the first piece, so the partner is added by its own position.
    if (use.Second) group.push_back({use.Second->Position, use.Second});
    _ctx.Destroyer->Clear(group, {.TypeDestroyPiece = TypeDestroyPiece::BonusBomb});
  };
  if (_ctx.Audio) _ctx.Audio->Bomb();
  _ctx.Looks->Jolt(0.5f);
  show(Directions::Up);
  hit(Directions::Up);
  After(Step, [show] { show(Directions::Right); });
  After(2 * Step, [hit] { hit(Directions::Right); });
}

void ComboBonus::Explode(const Use& use, int reach) {
  constexpr int PushedBeyond = 2;
  if (_ctx.Audio) _ctx.Audio->Bomb();
  auto effect = _ctx.Effects->Show(_ctx.Templates->BombEffect, Vec3(use.Origin, 0));
  // A bomb alone is shown at its natural size, and a pair at 3 / 2 = 1.5 times that.
  effect->GetTransform().SetLocalScale(Vec3(reach / 2.0f));
  effect->Play(AtOnce, Directions::Down);
  _ctx.Looks->Jolt(reach > 2 ? 0.8f : 0.4f);
  auto cells = Blast(use.Origin, reach);
  MarkCarpet(cells, IsOnCarpet(use));
  auto group = At(cells, use);
  // The push reaches two cells farther than the blast, so pieces that survive are shaken as well.
  Push(Blast(use.Origin, reach + PushedBeyond), use.Origin);
  Hit(use, group, {.TypeDestroyPiece = TypeDestroyPiece::BonusBomb, .DestroyTime = 0.5f});
}

// What an airplane brought waits for `Step` and keeps only the cause of `damage`. Its delays are
// dropped, so the whole group is hit at once.
void ComboBonus::Hit(const Use& use, const Group& group, const PieceDamageData& damage) {
  if (!use.IsDelivered) return _ctx.Destroyer->Clear(group, damage);
  auto& inFlight = _ctx.Channels->AirplanesInFlight;
  // Or the level might end before that.
  inFlight->Set(inFlight->Value() + 1);
  // Or a match meanwhile would take them for its own.
  auto marks = std::exchange(_ctx.Channels->HeatMapBonusesAndBoosters, {});
  After(Step, [this, inFlight, group, marks, cause = damage.TypeDestroyPiece] {
    inFlight->Set(inFlight->Value() - 1);
    // The marks set aside above go back just before `Clear`. By then a match in between has had
    // the heat map to itself.
    for (auto& [cell, isOnCarpet] : marks) MarkCarpet({cell}, isOnCarpet);
    _ctx.Destroyer->Clear(group, {.TypeDestroyPiece = cause});
  });
}

void ComboBonus::TakeOff(const Use& use, PieceType cargo) {
  if (_ctx.Audio) _ctx.Audio->Airplane();
  bool isOnCarpet = IsOnCarpet(use);
  auto cells = Around(use.Origin);
  MarkCarpet(cells, isOnCarpet);
  Push(cells, use.Origin);
  auto group = At(cells, use);
  // With cargo, the partner is half of what takes off and is spent even if its cell is not among
  // those around.
  if (cargo != Airplane_11 && use.Second) group.push_back({use.Second->Position, use.Second});
  _ctx.Destroyer->Clear(group, {.TypeDestroyPiece = TypeDestroyPiece::BonusAirplane, .DestroyTime = TakeOffTime});
  // The fuse counts towards the time an airplane is seen before it leaves: after a fuse of 0.15
  // seconds, 0.1 remain, and after 0.6, none. With cargo it leaves without further delay.
  After(cargo == Airplane_11 ? std::max(Step - use.Fuse, 0.0f) : 0, [this, use, cargo, isOnCarpet] {
    HideSpent(use);
    _ctx.Channels->LaunchAirplane->ExecuteEach(use.Origin, cargo, isOnCarpet);
  });
}

// Four of them.
void ComboBonus::TakeOffTogether(const Use& use) {
  constexpr float Interval = 0.2f;
  bool isOnCarpet = IsOnCarpet(use);
  Cells cells;
  // All nine cells, with the corners and also locked ones, which `Around` would leave out.
  for (int x = -1; x <= 1; ++x) {
    for (int y = -1; y <= 1; ++y) cells.push_back(use.Origin + IntVec2(x, y));
  }
  MarkCarpet(cells, isOnCarpet);
  Push(cells, use.Origin);
  _ctx.Destroyer->Clear(At(cells, use),
                        {.TypeDestroyPiece = TypeDestroyPiece::BonusAirplane, .DestroyTime = TakeOffTime});
  // Take-offs come at 0, 0.25, 0.45 and 0.65 seconds, all from the cell recorded at the start.
  for (float delay : {0.0f, Step, Step + Interval, Step + 2 * Interval}) {
    After(delay, [this, from = use.Origin, isOnCarpet] {
      if (_ctx.Audio) _ctx.Audio->Airplane();
      _ctx.Channels->LaunchAirplane->ExecuteEach(from, Airplane_11, isOnCarpet);
    });
  }
}

void ComboBonus::CollectOneKind(const Use& use) {
  // Without a partner, the ball picks the most common kind. If there is none, `CellsOf` returns
  // nothing and just the ball's own cell is hit.
  auto type = use.SecondType == None ? MostCommonType() : use.SecondType;
  auto cells = CellsOf(type);
  auto ball = _ctx.Effects->Show(_ctx.Templates->RainbowBallEffect, Vec3(use.Origin, 0));
  ball->AnimateCube(false);
  for (IntVec2 cell : cells) _ctx.Looks->PlayEffectRainbowBall(use.Origin, _ctx.Board->GetPiece(cell));
  cells.push_back(use.Origin);
  // The group is fixed as the arrows start, so the pieces they fly to are the ones handed to
  // `Clear`. Carpet is marked on their arrival, or a match during the flight could use the marks
  // up.
  After(VFXPiece::ArrowFlight, [this, ball, cells, isOnCarpet = IsOnCarpet(use), group = At(cells, use)] {
    ball->PlayDestroy();
    MarkCarpet(cells, isOnCarpet);
    _ctx.Destroyer->Clear(group, {.TypeDestroyPiece = TypeDestroyPiece::BonusBomb, .DestroyTime = 0.3f});
  });
}

// In a wave from the middle.
void ComboBonus::CollectAll(const Use& use) {
  constexpr float PerCell = 0.04f;
  _ctx.Effects->Show(_ctx.Templates->RainbowBallEffect, Vec3(use.Origin, 0))->PlayDestroy();
  _ctx.Looks->Jolt(1);
  // `Coords()` lists holes too; `At` drops them.
  _ctx.Destroyer->Clear(At(_ctx.Board->Coords(), use),
                        {.TypeDestroyPiece = TypeDestroyPiece::BonusRainbowBallAndRainbowBall,
                         .DestroyInterval = PerCell,
                         .InitialPiece = use.First});
}

void ComboBonus::TurnOneKindInto(const Use& use, PieceType bonus) {
  PieceDamageData damage{.TypeDestroyPiece = TypeDestroyPiece::BonusAirplane};
  bool isOnCarpet = IsOnCarpet(use);
  _ctx.Effects->Show(_ctx.Templates->RainbowBallEffect, Vec3(use.Origin, 0))->PlayDestroy();
  // They go off like a string of firecrackers.
  constexpr float Next = 0.025f;
  float fuse = FuseOfTheNew;
  // The cells are listed once, before the first piece is replaced. Fuses run 0.6, 0.625, 0.65
  // seconds and so on, one step for each piece that is turned.
  for (IntVec2 cell : CellsOf(MostCommonType())) {
    if (_ctx.Board->IsLocked(cell)) continue;
    if (isOnCarpet) LayCarpet(cell);
    auto& piece = _ctx.Board->GetPiece(cell);
    _ctx.Looks->PlayEffectRainbowBall(use.Origin, piece);
    // `piece` refers to the board's own slot, which may change during the call, so a reference of
    // its own keeps the piece alive.
    _ctx.Destroyer->Destroy(Ref(piece), damage);
    // For rockets, the direction is drawn anew for each piece, whatever that of the swapped one
    // was.
    auto type = !IsRocket(bonus) ? bonus : The<Random>().Int(0, 2) ? RowRocket_7 : ColumnRocket_8;
    Activate(_ctx.Pieces->Spawn(type, cell), fuse, nullptr);
    fuse += Next;
  }
  for (auto& spent : {use.First, use.Second}) {
    if (spent) _ctx.Destroyer->Destroy(spent, damage);
  }
}

// There is no piece behind this use, just a cell and a cargo, so `First` and `Second` stay empty.
// A plain airplane or no cargo hits the single cell; another cargo goes off there as if alone.
void ComboBonus::Land(IntVec2 cell, PieceType cargo, bool isFromCarpet) {
  Use use{.Type = cargo, .Origin = cell, .IsDelivered = true, .IsFromCarpet = isFromCarpet};
  if (cargo != Airplane_11 && cargo != None) {
    if (isFromCarpet) LayCarpet(cell);
    return GoOffAlone(use);
  }
  auto& piece = _ctx.Board->GetPiece(cell);
  // Another may have been there before.
  if (!piece || piece->IsMarkedDestroy()) return;
  // A bonus is seen until it goes off.
  _ctx.Destroyer->Clear({{cell, piece}}, {.TypeDestroyPiece = TypeDestroyPiece::AirplaneCrash,
                                          .DestroyTime = IsBonus(piece->Type) ? FuseOfTheHit : 0});
  if (isFromCarpet) LayCarpet(cell);
}

bool ComboBonus::IsOnCarpet(const Use& use) const {
  return use.IsFromCarpet || HasCarpet(use.Origin) || (use.SecondCell && HasCarpet(*use.SecondCell));
}

// Any blocker keeps carpet out, including carpet that already lies there.
void ComboBonus::LayCarpet(IntVec2 cell) {
  if (_ctx.Board->HasCell(cell) && !_ctx.Board->GetBlocker(cell)) _ctx.Blockers->Spawn(cell, LockCellType::Carpet_4);
}

// Runs from the start to both edges, across holes too, and marks carpet on the way. Each direction
// begins with the carpet of the use itself; from the first carpeted cell onwards, the rest of that
// direction is marked.
ComboBonus::Cells ComboBonus::LineThrough(const Use& use, IntVec2 axis, IntVec2 offset) {
  IntVec2 start = use.Origin + offset;
  Cells line;
  for (IntVec2 way : {-axis, axis}) {
    bool isOnCarpet = IsOnCarpet(use);
    for (IntVec2 at = start; _ctx.Board->Contains(at); at += way) {
      isOnCarpet |= HasCarpet(at);
      MarkCarpet({at}, isOnCarpet);
      // Both directions begin at the start, which is to be listed once.
      if (at != start || way == axis) line.push_back(at);
    }
  }
  // Nearest first, with the lower x and then the lower y first among equals: from x = 3 a row
  // gives 3, 2, 4, 1, 5.
  std::ranges::sort(line, {},
                    [start](IntVec2 at) { return std::tuple(match3::SquaredDistance(start, at), at.x, at.y); });
  return line;
}

// A square without its four corners: reach 2 gives 25 - 4 = 21 cells. Some may lie beside the
// board, which `At` and `Push` can deal with.
ComboBonus::Cells ComboBonus::Blast(IntVec2 center, int reach) const {
  Cells cells;
  for (int x = -reach; x <= reach; ++x) {
    for (int y = -reach; y <= reach; ++y) {
      if (std::abs(x) != reach || std::abs(y) != reach) cells.push_back(center + IntVec2(x, y));
    }
  }
  return cells;
}

ComboBonus::Cells ComboBonus::Around(IntVec2 center) const {
  Cells cells{center};
  for (IntVec2 side : Directions::Sides) {
    if (!_ctx.Board->IsLocked(center + side)) cells.push_back(center + side);
  }
  return cells;
}

void ComboBonus::MarkCarpet(const Cells& cells, bool isOnCarpet) {
  for (IntVec2 cell : cells) _ctx.Channels->HeatMapBonusesAndBoosters.push_back({cell, isOnCarpet});
}

// Holes, places beside the board and repeated cells are dropped. Cells without a piece stay, with
// an empty reference.
ComboBonus::Group ComboBonus::At(const Cells& cells, const Use& use) const {
  Group group;
  Cells listed;
  for (IntVec2 cell : cells) {
    if (!_ctx.Board->HasCell(cell) || std::ranges::count(listed, cell) > 0) continue;
    listed.push_back(cell);
    auto& piece = _ctx.Board->GetPiece(cell);
    // A bonus in the partner's recorded cell that is neither of the two has come there since, and
    // is spared.
    bool isNewBonus =
        cell == use.SecondCell && piece && IsBonus(piece->Type) && piece != use.First && piece != use.Second;
    if (!isNewBonus) group.push_back({cell, piece});
  }
  return group;
}

void ComboBonus::Push(const Cells& cells, IntVec2 center) {
  constexpr float Force = 0.3f;
  // Begins and ends at 0 with its peak at 0.15, so the shift is gone by the end.
  static const Curve there({{0, 0}, {0.15f, 1}, {0.6f, 0}, {1, 0}});
  for (IntVec2 cell : cells) {
    auto& piece = _ctx.Board->GetPiece(cell);
    if (!piece || IsBonus(piece->Type) || piece->Type > Airplane_11 || _ctx.Board->IsLocked(cell)) continue;
    bool isAligned = cell.x == center.x || cell.y == center.y;
    // The farther away, the weaker.
    Vec2 way = Vec2(cell - center);
    // At least 1, or the centre itself would divide by zero. In line with the centre, a neighbour
    // is shifted by 0.6 and the next one by 2 / 4 × 0.3 × 2 = 0.3.
    float distance = std::max(glm::length(way), 1.0f);
    piece->AffectPosition(way / (distance * distance) * Force * (isAligned ? 2.0f : 1.0f), there);
  }
}

PieceType ComboBonus::MostCommonType() const {
  std::map<PieceType, int> counts;
  for (IntVec2 cell : _ctx.Board->Coords()) {
    auto& piece = _ctx.Board->GetPiece(cell);
    if (piece && IsOrdinary(piece->Type) && !piece->IsMarkedDestroy() && !_ctx.Board->IsLocked(cell))
      ++counts[piece->Type];
  }
  // The first of equal counts wins, and the map is sorted by type, so a tie goes to the lowest
  // type.
  auto most = std::ranges::max_element(counts, {}, [](auto& count) { return count.second; });
  return most == counts.end() ? None : most->first;
}

// Boxes and infections hide their piece from this search, but other locks don't. That is why
// `TurnOneKindInto` asks `IsLocked` for itself.
ComboBonus::Cells ComboBonus::CellsOf(PieceType type) const {
  Cells cells;
  for (IntVec2 cell : _ctx.Board->Coords()) {
    auto& piece = _ctx.Board->GetPiece(cell);
    auto blocker = _ctx.Board->BlockerAt(cell);
    bool isOutOfReach = blocker == LockCellType::Box_1 || blocker == LockCellType::Infected_3;
    if (piece && type != None && piece->Type == type && !piece->IsProtectedPiece() && !isOutOfReach)
      cells.push_back(cell);
  }
  return cells;
}

void ComboBonus::ShowRocket(IntVec2 cell, bool isRow) {
  auto& effect = isRow ? _ctx.Templates->RowRocketEffect : _ctx.Templates->ColumnRocketEffect;
  _ctx.Effects->Show(effect, Vec3(cell, 0))->Play(AtOnce);
}

// The partner may be an ordinary piece, which stays in sight until it is destroyed; so does a
// bonus in a locked cell.
void ComboBonus::HideSpent(const Use& use) const {
  for (auto& spent : {use.First, use.Second}) {
    if (spent && IsBonus(spent->Type) && !_ctx.Board->IsLocked(spent->Position)) spent->Hide();
  }
}

}  // namespace minigames::match3earlier
