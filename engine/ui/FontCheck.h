#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

class Font;

/// Tells what labels in the usual font can show, without drawing it.
class FontCheck {
public:
    FontCheck();
    ~FontCheck();

    /// Those that would be boxes.
    std::string MissingCharacters(std::string_view text) const;
    /// Whether all its different characters can be in the letter texture at once.
    bool FitsLetterTexture(std::string_view text) const;

private:
    std::unique_ptr<Font> font;
};

} // namespace Engine
