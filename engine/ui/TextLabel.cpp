/*
 * Lays out a string as quads that show letters from a font's atlas. Text arrives as it is or
 * through a translator, and a change of text or size only marks the label dirty; Build does the
 * work when the geometry is needed. Build also fills the characters, their bounds and the shown
 * font size, so the accessors for these call Geometry() first. Layouts are measured in units of
 * the font size: widths are divided by it on the way in, and results multiplied by it.
 */
#include "engine/ui/TextLabel.h"

#include "engine/math/Numbers.h"
#include "engine/scene/Scene.h"
#include "engine/text/Text.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/IBendsText.h"
#include "engine/ui/Typeface.h"
#include "engine/ui/internal/TextLayout.h"
#include "engine/ui/internal/UserInterfaceState.h"

#include <algorithm>
#include <cmath>

namespace Engine {

namespace {

// Shared by all labels; while it is null, source texts are shown as they are.
TextLabel::Translator theTranslator = nullptr;

/// 0 left or bottom, 1 right or top.
Vector2 PartsOf(TextAlignment alignment)
{
    // Relies on the enum's order, three to a row from the top left: number 5 is column 2 in row 1
    // and gives {1, 0.5}.
    const int number = static_cast<int>(alignment);
    const int row = number / 3;
    return {static_cast<float>(number % 3) * 0.5f, 1.0f - static_cast<float>(row) * 0.5f};
}

void AddLetter(
    UiGeometry& geometry, const std::array<Vector3, 4>& corners, const Rect& textureRect, Color color, float edge)
{
    const size_t first = geometry.vertices.size();
    // The empty rectangle is only a placeholder. The corners are written one by one because bent
    // letters are no longer upright rectangles; they have to come in the order of AddQuad's
    // vertices.
    geometry.AddQuad({}, textureRect, color);
    for (size_t i = 0; i < 4; ++i) {
        geometry.vertices[first + i].position = corners[i];
        geometry.vertices[first + i].edge = edge;
    }
}

/// The least width in which the text takes no more lines than in `width`: they come out about as long as each other,
/// and none is left with a single word.
float EvenWidth(Font& font, const std::string& text, float width)
{
    constexpr float Precision = 0.02f;
    const TextLayout full(font, text, width);
    const auto writtenLines = std::ranges::count(text, '\n') + 1;
    // If only written line breaks end the lines, there is nothing to even out, and if a word is
    // broken already, less width can't help.
    if (std::ssize(full.Lines()) == writtenLines || full.HasBrokenWords())
        return width;
    float tooNarrow = 0.0f;
    float enough = full.Size().x;
    // Halves the gap while `enough` stays a width known to do, so the result never takes an extra
    // line. It stops within 2 percent: at a width of 10, within 0.2.
    while (enough - tooNarrow > enough * Precision) {
        const float middle = (tooNarrow + enough) * 0.5f;
        const TextLayout tried(font, text, middle);
        (tried.HasBrokenWords() || tried.Lines().size() > full.Lines().size() ? tooNarrow : enough) = middle;
    }
    return enough;
}

} // namespace

void TextLabel::SetText(std::string value)
{
    // With both cleared, neither Created nor TranslateAll replaces this text.
    translates = false;
    sourceText.clear();
    Show(std::move(value));
}

void TextLabel::SetSourceText(std::string value)
{
    // An empty value has to go on: after SetText the source is empty as well, though text is still
    // showing.
    if (value == sourceText && !value.empty())
        return;
    // The shown text may be a translation from now on, and Created must not take it for a source.
    translates = false;
    sourceText = std::move(value);
    Translate();
}

bool TextLabel::HasSourceText() const
{
    // Text without a letter, such as one of punctuation alone, needs no translation.
    for (std::string_view rest = text; translates && !rest.empty();) {
        if (Engine::Text::IsLetter(Engine::Text::TakeCharacter(rest)))
            return true;
    }
    return false;
}

void TextLabel::TranslateAll(Translator translator)
{
    theTranslator = translator;
    for (const Handle<TextLabel>& label : Scene::FindAll<TextLabel>()) {
        // Starts from the source, not from the text on show, so the language can change any number
        // of times.
        if (!label->sourceText.empty())
            label->Translate();
    }
}

void TextLabel::Created()
{
    Graphic::Created();
    if (HasSourceText())
        SetSourceText(text);
}

void TextLabel::Translate()
{
    Show(theTranslator ? theTranslator(sourceText) : sourceText);
}

void TextLabel::Show(std::string value)
{
    // Setting the same text again, as in every frame, costs no new layout.
    if (text == value)
        return;
    text = std::move(value);
    MarkDirty();
}

void TextLabel::SetFontSize(float value)
{
    if (fontSize == value)
        return;
    fontSize = value;
    MarkDirty();
}

void TextLabel::Rebuild()
{
    // Builds at once, even when nothing has marked the label dirty.
    MarkDirty();
    Geometry();
}

const std::vector<TextLabel::Character>& TextLabel::Characters()
{
    Geometry();
    return characters;
}

Rect TextLabel::TextBounds()
{
    Geometry();
    return bounds;
}

float TextLabel::ShownFontSize()
{
    Geometry();
    return shownFontSize;
}

Vector2 TextLabel::PreferredSize()
{
    if (text.empty())
        return {};
    // A width of 0 means no wrapping. The size is that at the full font size, before any
    // shrinking.
    return TextLayout(GetFont(), text, 0.0f).Size() * fontSize;
}

float TextLabel::PreferredHeight()
{
    if (text.empty() || fontSize <= 0.0f)
        return 0.0f;
    // Depends on the rectangle's present width, so that has to be settled first: 200 units at font
    // size 20 leave 10 for the layout.
    return TextLayout(GetFont(), text, wraps ? GetUiRect().Size().x / fontSize : 0.0f).Size().y * fontSize;
}

bool TextLabel::Fits()
{
    return text.empty() || Fits(ShownFontSize(), GetUiRect().Size());
}

UiGeometry TextLabel::Letters(const std::string& text, Vector2 position, float fontSize, Color color)
{
    UiGeometry geometry;
    // Uses the interface's own font, not a label's typeface, so these letters have to be drawn
    // with LetterTexture.
    Font& font = UserInterface::Current().state->font;
    TextLayout(font, text, 0.0f).AddLetters(geometry, font, position, fontSize, color, false);
    return geometry;
}

Ref<Texture> TextLabel::LetterTexture()
{
    return UserInterface::Current().state->font.Atlas();
}

Ref<Texture> TextLabel::GetTexture() const
{
    return GetFont().Atlas();
}

uint32_t TextLabel::SourceRevision() const
{
    // The built quads hold places in the atlas, so a changed atlas has to count as a changed
    // source.
    return GetFont().AtlasRevision();
}

Font& TextLabel::GetFont() const
{
    return typeface ? *typeface->font : UserInterface::Current().state->font;
}

bool TextLabel::Fits(float size, Vector2 room) const
{
    const TextLayout layout(GetFont(), text, wraps ? room.x / size : 0.0f);
    const Vector2 needed = layout.Size() * size;
    // A broken word counts as not fitting, so that the text shrinks before a word is split.
    return needed.x <= room.x && needed.y <= room.y && !layout.HasBrokenWords();
}

float TextLabel::FittingSize(Vector2 room) const
{
    if (!shrinksToFit || smallestFontSize >= fontSize)
        return fontSize;
    if (Fits(fontSize, room))
        return fontSize;
    float small = smallestFontSize;
    float large = fontSize;
    // Narrows down to a hundredth of the font size: between 20 and 40, six halvings leave a gap of
    // 0.3125, below 0.4. The smallest size is never tried, so it is also the answer when nothing
    // fits.
    while (large - small > fontSize * 0.01f) {
        const float middle = (small + large) * 0.5f;
        (Fits(middle, room) ? small : large) = middle;
    }
    return small;
}

void TextLabel::Build(UiGeometry& built)
{
    // Reset before the early return, so that an emptied label doesn't report its former letters.
    characters.clear();
    bounds = {};
    shownFontSize = fontSize;
    if (text.empty() || fontSize <= 0.0f)
        return;

    Font& font = GetFont();
    const Rect rect = GetUiRect().GetRect();
    const float size = shownFontSize = FittingSize(rect.Size());
    // The evened width only decides where lines break; alignment still uses the whole rectangle.
    // It takes no more lines than the full width, so the size just found still fits.
    const TextLayout layout(font, text, wraps && rect.width > 0.0f ? EvenWidth(font, text, rect.width / size) : 0.0f);
    const Vector2 aligned = PartsOf(alignment);

    struct Letter {
        const Font::Glyph* glyph;
        // An index, because `characters` may move in memory while it grows, and its corners may
        // still be bent.
        size_t character;
    };
    std::vector<Letter> letters;
    Vector2 least;
    Vector2 most;
    // The top of the text block less the ascent. In a rectangle from 0 to 100, a centred block 40
    // high has its top at 30 + 40 = 70; with an ascent of 16 the first base line is at 54.
    float baseLine = rect.YMin() + (rect.height - layout.Size().y * size) * aligned.y + layout.Size().y * size
        - font.Ascent() * size;
    for (const TextLayout::Line& line : layout.Lines()) {
        const float start = rect.XMin() + (rect.width - line.width * size) * aligned.x;
        for (const TextLayout::Character& placed : line.characters) {
            const Font::Glyph& glyph = font.Find(placed.glyph);
            const Vector2 pen = Vector2{start, baseLine} + placed.pen * size;
            const auto inPlace = [&](const Rect& r) {
                return Rect{pen.x + r.x * size, pen.y + r.y * size, r.width * size, r.height * size};
            };
            // Blanks have no picture, but still get an entry, so that the list keeps its place in
            // the text. They don't count towards the bounds.
            if (glyph.pixels.width <= 0.0f) {
                characters.push_back({false, pen.x, pen.x + placed.advance * size, {}});
                continue;
            }
            const Rect ink = inPlace(glyph.ink);
            const Rect p = inPlace(glyph.picture);
            // The first letter sets the bounds outright; growing them from zero would always take
            // in the origin.
            least = letters.empty() ? ink.Min() : Vector2{std::min(least.x, ink.XMin()), std::min(least.y, ink.YMin())};
            most = letters.empty() ? ink.Max() : Vector2{std::max(most.x, ink.XMax()), std::max(most.y, ink.YMax())};
            letters.push_back({&glyph, characters.size()});
            characters.push_back({true, ink.XMin(), ink.XMax(),
                {Vector3{p.XMin(), p.YMin(), 0.0f}, Vector3{p.XMin(), p.YMax(), 0.0f},
                    Vector3{p.XMax(), p.YMax(), 0.0f}, Vector3{p.XMax(), p.YMin(), 0.0f}}});
        }
        baseLine -= font.LineHeight() * size;
    }
    bounds = Rect::FromMinMax(least, most);
    // Has to come before any quad is made, since outline, shadow and letters all take their
    // corners from `characters`.
    if (const auto bending = GetSceneObject().Find<IBendsText>(); bending && !letters.empty())
        bending->Bend(characters, bounds);

    // All outlines lie below all letters, so that none covers its neighbour.
    const Color color = ShownColor();
    if (outlineWidth > 0.0f && outlineColor.a > 0.0f) {
        const float edge = Font::EdgeOfOutline(outlineWidth);
        // The outline fades with the label: an alpha of 0.8 under a label at 0.5 gives 0.4 before
        // the tint.
        const Color shown = Tinted(outlineColor.WithAlpha(outlineColor.a * GetColor().a));
        // The shadow is the outline once more, set lower and drawn first, so there is none without
        // an outline. A depth of 0.05 at size 40 lowers it by 2 units.
        if (shadowDepth > 0.0f) {
            for (const Letter& letter : letters) {
                // A copy, so that the letters themselves stay where they are.
                std::array<Vector3, 4> corners = characters[letter.character].corners;
                for (Vector3& corner : corners)
                    corner.y -= shadowDepth * size;
                AddLetter(built, corners, font.TextureRect(*letter.glyph), shown, edge);
            }
        }
        for (const Letter& letter : letters)
            AddLetter(built, characters[letter.character].corners, font.TextureRect(*letter.glyph), shown, edge);
    }
    for (const Letter& letter : letters) {
        const float edge = Font::EdgeOfOutline(letter.glyph->takesBoldness ? boldness : 0.0f);
        AddLetter(built, characters[letter.character].corners, font.TextureRect(*letter.glyph), color, edge);
    }
}

void TextLabel::Describe(TypeDescription<TextLabel>& type)
{
    type.Is<Graphic>()
        .Stored<&TextLabel::text>("text")
        .Stored<&TextLabel::translates>("translates")
        .Stored<&TextLabel::typeface>("typeface", Optional)
        .Stored<&TextLabel::fontSize>("fontSize")
        .Stored<&TextLabel::shrinksToFit>("shrinksToFit")
        .Stored<&TextLabel::smallestFontSize>("smallestFontSize")
        .Stored<&TextLabel::wraps>("wraps")
        .Stored<&TextLabel::alignment>("alignment")
        .Stored<&TextLabel::outlineColor>("outlineColor")
        .Stored<&TextLabel::outlineWidth>("outlineWidth")
        .Stored<&TextLabel::boldness>("boldness")
        .Stored<&TextLabel::shadowDepth>("shadowDepth");
}

void Describe(TypeDescription<TextAlignment>& type)
{
    type.Value(TextAlignment::TopLeft, "TopLeft")
        .Value(TextAlignment::Top, "Top")
        .Value(TextAlignment::TopRight, "TopRight")
        .Value(TextAlignment::Left, "Left")
        .Value(TextAlignment::Center, "Center")
        .Value(TextAlignment::Right, "Right")
        .Value(TextAlignment::BottomLeft, "BottomLeft")
        .Value(TextAlignment::Bottom, "Bottom")
        .Value(TextAlignment::BottomRight, "BottomRight");
}

} // namespace Engine
