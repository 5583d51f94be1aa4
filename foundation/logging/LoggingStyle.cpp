/*
 * Decorates a category's name with brackets, rich text tags and a colour, as a `LoggingStyle`
 * asks. `CategoryStyleApplier::Apply` runs the three steps of `StringExtensions` in a row, each on
 * the result of the one before. The colour step picks from a fixed palette by hash, so nothing has
 * to be stored for each category.
 */
#include "foundation/logging/LoggingStyle.h"

#include <cmath>
#include <fmt/format.h>
#include <functional>

namespace KorvaneModules::KorvaneLogging {

// A name's hash selects the index, so reordering entries or changing their number gives names
// other colours.
const std::array<Engine::Color, 14> CategoryColorGenerator::ColorPalette = {{
    {0.2f, 0.6f, 0.9f, 1.0f},
    {0.9f, 0.3f, 0.3f, 1.0f},
    {0.3f, 0.8f, 0.4f, 1.0f},
    {0.9f, 0.7f, 0.2f, 1.0f},
    {0.7f, 0.4f, 0.9f, 1.0f},
    {0.2f, 0.8f, 0.8f, 1.0f},
    {0.9f, 0.5f, 0.7f, 1.0f},
    {0.6f, 0.8f, 0.3f, 1.0f},
    {0.7f, 0.3f, 0.9f, 1.0f},
    {0.3f, 0.5f, 0.8f, 1.0f},
    {0.8f, 0.2f, 0.3f, 1.0f},
    {0.4f, 0.7f, 0.2f, 1.0f},
    {0.5f, 0.3f, 0.7f, 1.0f},
    {0.8f, 0.6f, 0.4f, 1.0f},
}};

std::string StringExtensions::ApplyFormat(const std::string& category, CategoryFormat categoryFormat)
{
    switch (categoryFormat) {
    case CategoryFormat::SquareBrackets:
        return "[" + category + "]";
    case CategoryFormat::Braces:
        return "{" + category + "}";
    case CategoryFormat::Parentheses:
        return "(" + category + ")";
    case CategoryFormat::AngleBrackets:
        return "<" + category + ">";
    default:
        return category;
    }
}

std::string StringExtensions::ApplyStyle(const std::string& category, CategoryTextStyle categoryStyle)
{
    switch (categoryStyle) {
    case CategoryTextStyle::Bold:
        return "<b>" + category + "</b>";
    case CategoryTextStyle::Italic:
        return "<i>" + category + "</i>";
    // Tags close in the reverse of the order in which they open.
    case CategoryTextStyle::BoldItalic:
        return "<b><i>" + category + "</i></b>";
    default:
        return category;
    }
}

std::string StringExtensions::ApplyColorStyle(const std::string& category, bool colorizeCategory)
{
    return colorizeCategory ? CategoryColorGenerator::GetColoredCategoryName(category) : category;
}

std::string CategoryStyleApplier::Apply(const std::string& category, const LoggingStyle& loggingStyle)
{
    // Without this, an empty name in square brackets would come out as "[]".
    if (category.empty())
        return category;
    // With braces and bold, "Fibers" becomes "{Fibers}", then "<b>{Fibers}</b>", and the colour
    // tag goes round all of that.
    const std::string formatted = StringExtensions::ApplyFormat(category, loggingStyle.CategoryFormat);
    const std::string styled = StringExtensions::ApplyStyle(formatted, loggingStyle.CategoryTextStyle);
    // The hash is taken of the styled text, so a change of format or text style can change a
    // category's colour, and `GetColorForCategory` may give another one for the bare name.
    return StringExtensions::ApplyColorStyle(styled, loggingStyle.ColorizeCategory);
}

Engine::Color CategoryColorGenerator::GetColorForCategory(const std::string& categoryName)
{
    if (categoryName.empty())
        return {0.5f, 0.5f, 0.5f, 1.0f};
    // The remainder is 0 to 13, always a valid index. Different names can share a colour.
    return ColorPalette[std::hash<std::string>()(categoryName) % ColorPalette.size()];
}

std::string CategoryColorGenerator::GetColoredCategoryName(const std::string& categoryName)
{
    if (categoryName.empty())
        return categoryName;
    // In double precision: as a float, 0.9 times 255 would be exactly a half and go the other way.
    const auto byte = [](double channel) { return std::lround(channel * 255.0); };
    const Engine::Color color = GetColorForCategory(categoryName);
    // Alpha is left out. The first palette entry, 0.2, 0.6, 0.9, gives 51, 153, 229 and so
    // "#3399E5".
    return fmt::format(
        "<color=#{:02X}{:02X}{:02X}>{}</color>", byte(color.r), byte(color.g), byte(color.b), categoryName);
}

} // namespace KorvaneModules::KorvaneLogging
