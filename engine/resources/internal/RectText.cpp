/*
 * Translates the short "rect" of an authored object into the fields of a `UiRect`, which are read
 * into the component later. An anchor, by name or by numbers, sets the anchors and a suitable
 * size, and a name sets the pivot too. The other keys are then laid over that. Faulty parts are
 * reported and left out, so the result can be used in any case.
 */
#include "engine/resources/internal/RectText.h"

#include "engine/math/Vector2.h"

#include <algorithm>
#include <array>
#include <vector>

namespace Engine {

namespace {

using Json = nlohmann::ordered_json;

// Where `min` and `max` are equal on an axis, the rectangle hangs on a point; where they differ,
// it stretches between them.
struct NamedAnchor {
    std::string_view name;
    std::array<float, 2> min;
    std::array<float, 2> max;
};

constexpr std::array<NamedAnchor, 14> NamedAnchors = {{
    {"TopLeft", {0.0f, 1.0f}, {0.0f, 1.0f}},
    {"Top", {0.5f, 1.0f}, {0.5f, 1.0f}},
    {"TopRight", {1.0f, 1.0f}, {1.0f, 1.0f}},
    {"Left", {0.0f, 0.5f}, {0.0f, 0.5f}},
    {"Center", {0.5f, 0.5f}, {0.5f, 0.5f}},
    {"Right", {1.0f, 0.5f}, {1.0f, 0.5f}},
    {"BottomLeft", {0.0f, 0.0f}, {0.0f, 0.0f}},
    {"Bottom", {0.5f, 0.0f}, {0.5f, 0.0f}},
    {"BottomRight", {1.0f, 0.0f}, {1.0f, 0.0f}},
    {"Fill", {0.0f, 0.0f}, {1.0f, 1.0f}},
    {"FillTop", {0.0f, 1.0f}, {1.0f, 1.0f}},
    {"FillBottom", {0.0f, 0.0f}, {1.0f, 0.0f}},
    {"FillLeft", {0.0f, 0.0f}, {0.0f, 1.0f}},
    {"FillRight", {1.0f, 0.0f}, {1.0f, 1.0f}},
}};

constexpr float UsualSize = 100.0f;

/// A side that is held at both ends has no size of its own.
void SetAnchors(Json& fields, const std::array<float, 2>& min, const std::array<float, 2>& max)
{
    fields["anchorMin"] = min;
    fields["anchorMax"] = max;
    // "FillTop" runs from (0, 1) to (1, 1): the x values differ and give 0, the y values are equal
    // and give 100.
    fields["sizeDelta"] = {min[0] == max[0] ? UsualSize : 0.0f, min[1] == max[1] ? UsualSize : 0.0f};
}

bool ReadAnchor(const AuthoredFile& file, const Json& text, const std::string& object, Json& fields)
{
    if (text.is_string()) {
        const auto named = std::find_if(
            NamedAnchors.begin(), NamedAnchors.end(), [&](const NamedAnchor& anchor) { return text == anchor.name; });
        if (named == NamedAnchors.end())
            return false;
        SetAnchors(fields, named->min, named->max);
        // The middle of the anchors: (1, 1) for "TopRight", (0.5, 1) for "FillTop".
        fields["pivot"] = {(named->min[0] + named->max[0]) * 0.5f, (named->min[1] + named->max[1]) * 0.5f};
        return true;
    }
    std::vector<float> numbers;
    // The count is checked first, because the numbers are picked by index below.
    if (!text.is_array() || (text.size() != 2 && text.size() != 4)
        || !file.Read(ValueTypeOf<std::vector<float>>(), &numbers, text, object, "rect.anchor"))
        return false;
    // Of two numbers, the last two are also the first two, so both anchors are the same point. Of
    // four, they are the third and the fourth.
    SetAnchors(fields, {numbers[0], numbers[1]}, {numbers[numbers.size() - 2], numbers.back()});
    return true;
}

} // namespace

RectText ReadRectText(const AuthoredFile& file, const Json& text, const std::string& object)
{
    RectText rect;
    if (!text.is_object()) {
        file.Report(object, "rect", "needs {\"anchor\": ..., \"size\": ..., \"position\": ...}");
        return rect;
    }
    // The anchor goes first wherever it stands in the text: it sets size and pivot, and would
    // otherwise overwrite those that were given.
    if (const auto anchor = text.find("anchor");
        anchor != text.end() && !ReadAnchor(file, *anchor, object, rect.fields))
        file.Report(object, "rect.anchor", "needs a name such as \"TopRight\" or \"Fill\", [x, y], or [x, y, x, y]");
    for (const auto& [key, value] : text.items()) {
        const bool isPosition = key == "position";
        if (key == "anchor")
            continue;
        if (!isPosition && key != "size" && key != "pivot") {
            file.Report(object, "rect." + key, "a rectangle has no such field");
            continue;
        }
        Json plane = value;
        // [10, 20, 5] gives a depth of 5 and leaves [10, 20] to be read as the position. The work
        // is done on a copy, as the text itself is constant.
        if (isPosition && value.is_array() && value.size() == 3) {
            float z = 0.0f;
            if (file.Read(ValueTypeOf<float>(), &z, value[2], object, "rect.position"))
                rect.z = z;
            plane.erase(2);
        }
        if (Vector2 read; file.Read(ValueTypeOf<Vector2>(), &read, plane, object, "rect." + key))
            rect.fields[isPosition ? "anchoredPosition" : key == "size" ? "sizeDelta" : "pivot"] = {read.x, read.y};
    }
    return rect;
}

} // namespace Engine
