#include "engine/text/Font.h"

#include <hb-ot.h>
#include <hb.h>

#include "engine/base/Failure.h"
#include "engine/base/Utf8.h"
#include "engine/text/GlyphShape.h"

namespace engine {

namespace {

// Counters may roll through thousands of numbers; a screen has some hundred words.
constexpr size_t MostWords = 4000;

const hb_feature_t Features[] = {
    // Each character keeps a glyph of its own, so that it can be coloured and moved by itself.
    {HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
    {HB_TAG('c', 'l', 'i', 'g'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
    // Comfortaa has a plain "г" beside its curly one, which is hard to read.
    {HB_TAG('s', 's', '0', '1'), 1, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END},
};

// Letters of Comfortaa that are hard to read, each with a right one of the same shape from another script: its "Ә" is
// an "e" in a mirror, and its "т" looks like an "m".
constexpr std::pair<char32_t, char32_t> Twins[] = {{U'Ә', U'Ə'}, {U'т', U'τ'}};

}  // namespace

Font::Font(std::string name, const std::filesystem::path& file) : _name(std::move(name)) {
  hb_blob_t* blob = hb_blob_create_from_file_or_fail(file.c_str());
  if (!blob) throw Failure(fmt::format("The font file {} can't be read", file.string()));
  hb_face_t* face = hb_face_create(blob, 0);
  hb_blob_destroy(blob);
  if (hb_face_get_glyph_count(face) == 0) {
    hb_face_destroy(face);
    throw Failure(fmt::format("{} is no font", file.string()));
  }
  _font = hb_font_create(face);
  _buffer = hb_buffer_create();
  hb_face_destroy(face);
}

Font::~Font() {
  hb_buffer_destroy(_buffer);
  hb_font_destroy(_font);
}

const ShapedWord& Font::Shape(std::string_view word) const {
  if (auto known = _words.find(word); known != _words.end()) return known->second;
  if (_words.size() >= MostWords) _words.clear();

  ShapedWord shaped;
  std::u32string codes = ToCodePoints(word);
  for (size_t start = 0, end; start < codes.size(); start = end) {
    const Font& font = FontFor(codes[start]);
    end = start + 1;
    while (end < codes.size() && &FontFor(codes[end]) == &font) ++end;
    font.ShapeRun(std::u32string_view(codes).substr(start, end - start), shaped);
  }
  return _words.emplace(word, std::move(shaped)).first->second;
}

void Font::ShapeRun(std::u32string_view run, ShapedWord& word) const {
  hb_buffer_clear_contents(_buffer);
  hb_buffer_set_cluster_level(_buffer, HB_BUFFER_CLUSTER_LEVEL_MONOTONE_CHARACTERS);
  hb_buffer_add_utf32(_buffer, reinterpret_cast<const uint32_t*>(run.data()), int(run.size()), 0, int(run.size()));
  hb_buffer_guess_segment_properties(_buffer);
  // The word's script is known by now, and stays.
  hb_glyph_info_t* letters = hb_buffer_get_glyph_infos(_buffer, nullptr);
  for (size_t i = 0; i < run.size(); ++i) {
    for (auto [letter, twin] : Twins) {
      if (letters[i].codepoint == letter && Has(twin)) letters[i].codepoint = twin;
    }
  }
  // Characters are laid out from left to right whatever their script.
  hb_buffer_set_direction(_buffer, HB_DIRECTION_LTR);
  hb_shape(_font, _buffer, Features, std::size(Features));

  unsigned count = 0;
  const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(_buffer, &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(_buffer, &count);
  float em = 1 / float(hb_face_get_upem(hb_font_get_face(_font)));
  for (unsigned i = 0; i < count; ++i) {
    hb_glyph_extents_t ink{};
    hb_font_get_glyph_extents(_font, glyphs[i].codepoint, &ink);
    word.Glyphs.push_back(
        {.Source = this,
         .Index = glyphs[i].codepoint,
         .Code = run[glyphs[i].cluster],
         .Offset = Vec2(places[i].x_offset, places[i].y_offset) * em,
         .Advance = float(places[i].x_advance) * em,
         .Ink = {Vec2(ink.x_bearing, ink.y_bearing + ink.height) * em, Vec2(ink.width, -ink.height) * em}});
    word.Width += word.Glyphs.back().Advance;
  }
}

bool Font::Has(char32_t code) const {
  hb_codepoint_t glyph;
  return hb_font_get_nominal_glyph(_font, code, &glyph);
}

const Font& Font::FontFor(char32_t code) const {
  // Spaces of every width are made from the usual one.
  bool isSpace = (code >= 0x2000 && code <= 0x200F) || code == 0x202F || code == 0x2060;
  if (isSpace || Has(code)) return *this;
  auto helper = std::find_if(Helpers.begin(), Helpers.end(), [&](auto& font) { return font->Has(code); });
  return helper == Helpers.end() ? *this : **helper;
}

GlyphShape Font::Trace(uint32_t glyph) const { return TraceGlyph(*_font, glyph); }

}  // namespace engine
