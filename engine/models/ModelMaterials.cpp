#include "engine/models/ModelMaterials.h"

#include "engine/draw/ShaderProgram.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/models/ToyLook.h"

namespace engine {

namespace {

// What faces away from the sun is tinted towards lilac, never towards grey.
constexpr std::string_view ModelCornerText = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec4 normalAndPart;
layout(location = 2) in vec4 tintAndGround;
layout(location = 3) in vec4 glow;
uniform vec4 values[1 + 3 * {joints}];
vec3 Corner() {{
  int row = 1 + 3 * ({joint});
  mat3x4 place = mat3x4(values[row], values[row + 1], values[row + 2]);
  vec3 normal = normalize(vec4(normalAndPart.xyz, 0.0) * place);
  float sun = clamp(dot(normal, normalize(vec3({sun}))) + 0.3, 0.0, 1.0);
  Tint = vec4(tintAndGround.rgb * (vec3(0.84, 0.785, 0.87) + vec3(0.19, 0.225, 0.12) * sun), 1.0);
  Uv0 = vec4(glow.rgb * glow.a, glow.a);
  Uv1 = vec4(tintAndGround.a, normal);
  Layer = 0.0;
  return vec4(position, 1.0) * place;
}}
)";

// Single braces in the text are filled in here, and doubled ones become the shader's own. With 80
// joints, `values` has 1 + 3 * 80 = 241 entries. A side is fully lit once the dot product of its
// normal and the sun's direction reaches 0.7, and gets no sun from -0.3 down, where its red is
// 0.84 of the tint instead of 1.03.
std::string ModelCorners(int joints, std::string_view joint) {
  Vec3 sun = toy_look::TowardsSun;
  return fmt::format(ModelCornerText, fmt::arg("joints", joints), fmt::arg("joint", joint),
                     fmt::arg("sun", fmt::format("{}, {}, {}", sun.x, sun.y, sun.z)));
}

// Snow lies on low roofs and slides off steep ones. Hardly any roof slopes in between, where it would be half white.
constexpr std::string_view ToySurface = R"(
include toy;
property float _SnowOnToys = 0;
vec4 Surface() {
  vec3 color = Tint.rgb;
  if (_SnowOnToys > 0.0) {
    color = mix(color, vec3(0.95, 0.97, 1.0), _SnowOnToys * smoothstep(0.84, 0.87, normalize(Uv1.yzw).y));
  }
  return Toy(color);
}
)";

constexpr std::string_view ShadowCatcherSurface = R"(
include toy;
blending over;
vec4 Surface() { return _ShadowColor * _GroundLight(ScreenPoint).a; }
)";

// Cards are solid: their opacity tells how many samples of a pixel they cover, so that they need no sorting. When
// they are cut out, they cover all of it or none.
constexpr std::string_view CardSurface = R"(
blending opaque;
include light;
property texture _MainTex;
property float _IsCutOut;
vec4 Surface() {
  vec4 color = _MainTex(Uv0.xy);
  if (color.a < mix(0.2, 0.5, _IsCutOut)) discard;
  return vec4(Lit(vec4(color.rgb / color.a * Tint.rgb, 1.0)).rgb, max(color.a, _IsCutOut));
}
)";

// The lower half of a stand-in's opacity is how much it covers, the upper half how much it glows at night.
constexpr std::string_view StandInSurface = R"(
blending opaque;
include light;
property texture _MainTex;
property float _IsCutOut;
property float _NightMultiplier;
property color _GlowColor = 1, 0.84, 0.5, 1;
vec4 Surface() {
  vec4 color = _MainTex(Uv0.xy);
  float cover = min(color.a * 2.0, 1.0), glow = (color.a * 2.0 - cover) * _NightMultiplier;
  if (cover < mix(0.2, 0.5, _IsCutOut) || Uv0.y < 0.0) discard;
  return vec4(FromAfar(vec4(mix(color.rgb / cover * _AmbientLight.rgb, _GlowColor.rgb, glow), 1.0)).rgb,
              max(cover, _IsCutOut));
}
)";

// The tint's color goes where lamps add up, its opacity where the darkest shadow counts, as
// `ModelQueue::Prepare` blends them. The 0.5 is a bias towards smaller mip levels.
constexpr std::string_view GroundLightSurface = R"(
property texture _MainTex;
vec4 Surface() { return Tint * texture(_MainTexPage, vec3(Uv0.xy, Layer), 0.5).a; }
)";

constexpr std::string_view HeightSurface = R"(
blending opaque;
property texture _MainTex;
property vector _SunMapHeight;
vec4 Surface() { return vec4(vec3(dot(vec4(WorldPoint, 1.0), _SunMapHeight)), 1.0); }
)";

// The plain average of 5 by 5 samples, which reach 2 * 0.012 = 0.024 of the picture to each side.
// Without smooth shadows it reads single texels, clamped because a place of 1 would be one past
// the last. The width serves for both directions, so the picture has to be square.
constexpr std::string_view SofteningSurface = R"(
blending opaque;
property texture _MainTex;
vec4 At(vec2 place) {
  if (HasSmoothShadows) return _MainTex(place);
  float size = float(textureSize(_MainTexPage, 0).x);
  return texelFetch(_MainTexPage, ivec3(clamp(place * size, 0.0, size - 1.0), 0), 0);
}
vec4 Surface() {
  vec4 sum = vec4(0.0);
  for (int y = -2; y <= 2; ++y) {
    for (int x = -2; x <= 2; ++x) sum += At(Uv0.xy + vec2(x, y) * 0.012);
  }
  return sum / 25.0;
}
)";

Ref<Material> MaterialOf(std::string name, std::string_view text) {
  return New<Material>(New<Shader>(std::move(name), text));
}

// The part's number is stored as a share of 127, and adding 0.5 before cutting off the fraction
// gets it back exactly. With three joints to a copy, part 2 of the second copy is joint 1 * 3 + 2
// = 5, whose rows start at `values[16]`.
const std::string JointedText =
    ModelCorners(MostJoints, "gl_InstanceID * int(values[0].x) + int(normalAndPart.w * 127.0 + 0.5)");
const std::string RigidText = ModelCorners(1, "0");

}  // namespace

const VertexStage JointedVertices{JointedText, true};
const VertexStage RigidVertices{RigidText, true};

// Moves each corner along the two directions by its own `facing`, which turns cards towards the
// camera without new corners. A corner whose `facing` is zero stays where it is.
const VertexStage QuadVertices{R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 facing;
layout(location = 2) in vec3 uv;
layout(location = 3) in vec4 tint;
uniform vec4 values[2];
vec3 Corner() {
  Tint = tint;
  Uv0 = vec4(uv.xy, 0.0, 0.0);
  Uv1 = vec4(0.0);
  Layer = uv.z;
  return position + values[0].xyz * facing.x + values[1].xyz * facing.y;
}
)"};

// `Blot` is solid up to 0.6 of the way out and has half its strength at 0.8. `Pool` fades from the
// middle on: halfway out, 0.5 * (1 - 0.3) = 0.35 is left.
ModelMaterials::ModelMaterials()
    : Toy(MaterialOf("Toy", ToySurface)),
      ShadowCatcher(MaterialOf("ShadowCatcher", ShadowCatcherSurface)),
      Card(MaterialOf("ToyCard", CardSurface)),
      StandIn(MaterialOf("StandIn", StandInSurface)),
      GroundLight(MaterialOf("GroundLight", GroundLightSurface)),
      Height(MaterialOf("Height", HeightSurface)),
      Softening(MaterialOf("Softening", SofteningSurface)),
      Blot(MakeDisc([](float out) { return 1 - glm::smoothstep(0.6f, 1.0f, out); })),
      Pool(MakeDisc([](float out) { return (1 - glm::smoothstep(0.0f, 1.0f, out)) * (1 - 0.6f * out); })) {}

}  // namespace engine
