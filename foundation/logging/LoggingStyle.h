#pragma once

#include "engine/math/Color.h"

#include <array>
#include <cstdint>
#include <string>

namespace KorvaneModules::KorvaneLogging {

enum class CategoryFormat : int32_t { Plain = 0, SquareBrackets = 1, Braces = 2, Parentheses = 3, AngleBrackets = 4 };
enum class CategoryTextStyle : int32_t { Normal = 0, Bold = 1, Italic = 2, BoldItalic = 3 };

/// How a category's name looks in the log.
struct LoggingStyle {
    KorvaneLogging::CategoryFormat CategoryFormat = KorvaneLogging::CategoryFormat::Plain;
    KorvaneLogging::CategoryTextStyle CategoryTextStyle = KorvaneLogging::CategoryTextStyle::Normal;
    bool ColorizeCategory = false;
};

class StringExtensions {
public:
    static std::string ApplyFormat(const std::string& category, CategoryFormat categoryFormat);
    static std::string ApplyStyle(const std::string& category, CategoryTextStyle categoryStyle);
    static std::string ApplyColorStyle(const std::string& category, bool colorizeCategory);
};

class CategoryStyleApplier {
public:
    /// Format first, then text style, then colour. An empty name stays empty.
    static std::string Apply(const std::string& category, const LoggingStyle& loggingStyle);
};

class CategoryColorGenerator {
public:
    static const std::array<Engine::Color, 14> ColorPalette;

    /// Always the same for the same name within a run; grey for an empty one.
    static Engine::Color GetColorForCategory(const std::string& categoryName);
    static std::string GetColoredCategoryName(const std::string& categoryName);
};

} // namespace KorvaneModules::KorvaneLogging
