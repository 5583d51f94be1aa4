#pragma once

#include "engine/ui/Graphic.h"

#include <array>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Font;
class Typeface;

enum class TextAlignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

void Describe(TypeDescription<TextAlignment>& type);

/// Text on a canvas or, without one above it, in the world.
class TextLabel final : public Graphic {
public:
    using Translator = std::string (*)(std::string_view sourceText);

    /// What it shows.
    const std::string& Text() const { return text; }
    /// Shown as it is: what players read is translated by whoever sets it.
    void SetText(std::string value);
    /// Shown in the player's language, as an authored text is.
    void SetSourceText(std::string value);
    void SetFontSize(float value);

    /// One character of the last layout. Whoever wants to move letters takes an `IBendsText`.
    struct Character {
        bool isVisible;
        float left;
        float right;
        std::array<Vector3, 4> corners; // lower left, upper left, upper right, lower right
    };
    /// Lays the text out now.
    void Rebuild();
    const std::vector<Character>& Characters();
    /// Round the visible characters, in the object's own space.
    Rect TextBounds();
    /// What the text would take without wrapping.
    Vector2 PreferredSize();
    /// What it would take at the present width, without shrinking.
    float PreferredHeight();
    /// Whether all of it lies in the rectangle, after shrinking, with no word broken.
    bool Fits();

    /// The size in use after shrinking.
    float ShownFontSize();

    /// Letters without a label, in one line from the lower left corner on; for notes over the picture.
    static UiGeometry Letters(const std::string& text, Vector2 position, float fontSize, Color color);
    /// What they are drawn with.
    static Ref<Texture> LetterTexture();

    /// Whether `text` is still to be translated. One without letters never is.
    bool HasSourceText() const;
    /// Labels ask this one from now on, once for each text, and all in the scene ask it now.
    static void TranslateAll(Translator translator);

    void Created() override;
    Ref<Texture> GetTexture() const override;
    bool IsText() const override { return true; }
    static void Describe(TypeDescription<TextLabel>& type);

    // Authored values; code uses the setters or calls `MarkDirty`.
    std::string text;
    /// Off for a name, and for what code replaces. Goes off when the label is created and `text` is translated.
    bool translates = true;
    /// None: the usual one.
    Ref<Typeface> typeface;
    float fontSize = 60.0f;
    /// When on, the size shrinks down to `smallestFontSize` until the text fits.
    bool shrinksToFit = false;
    float smallestFontSize = 20.0f;
    bool wraps = true;
    TextAlignment alignment = TextAlignment::Center;
    Color outlineColor = Color::Clear;
    /// In parts of the font size.
    float outlineWidth = 0.0f;
    /// How much thicker the strokes are drawn, and how far the outline reaches down as a shadow; in the same parts.
    float boldness = 0.0f;
    float shadowDepth = 0.0f;

protected:
    void Build(UiGeometry& geometry) override;
    uint32_t SourceRevision() const override;

private:
    void Translate();
    void Show(std::string value);
    Font& GetFont() const;
    bool Fits(float size, Vector2 room) const;
    float FittingSize(Vector2 room) const;

    std::string sourceText; // empty: the text is shown as it was set
    std::vector<Character> characters;
    Rect bounds;
    float shownFontSize = 0.0f;
};

} // namespace Engine
