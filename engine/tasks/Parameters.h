#pragma once

namespace engine {

// Types that only point at what somebody else holds.
template <class T>
inline constexpr bool IsBorrowed = std::is_reference_v<T>;
template <class... Traits>
inline constexpr bool IsBorrowed<std::basic_string_view<Traits...>> = true;
template <class T, size_t Extent>
inline constexpr bool IsBorrowed<std::span<T, Extent>> = true;
template <class T>
inline constexpr bool IsBorrowed<std::initializer_list<T>> = true;
template <class T>
inline constexpr bool IsBorrowed<std::optional<T>> = IsBorrowed<T>;

template <class T>
consteval bool IsLambda() {
  return std::string_view(__PRETTY_FUNCTION__).find("T = (lambda at") != std::string_view::npos;
}

// The object of a member coroutine comes as a reference before its parameters, and nothing tells it from a first
// parameter. So it is taken for one if it is no mere value: an `Object`, a module, something with virtual functions.
template <class Reference, class T = std::remove_cvref_t<Reference>>
concept ObjectOfCoroutine = std::is_reference_v<Reference> && std::is_class_v<T> &&
                            (IsLambda<T>() || std::is_polymorphic_v<T> || !std::is_move_constructible_v<T>);

// Whether a coroutine still has these parameters after its caller has gone on.
template <class First = void, class... Rest>
inline constexpr bool OutlastTheCall =
    (ObjectOfCoroutine<First> || !IsBorrowed<std::remove_cv_t<First>>) && (!IsBorrowed<std::remove_cv_t<Rest>> && ...);

}  // namespace engine
