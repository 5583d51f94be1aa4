/*
 * Resolves the settings and the place for children that a template file declares into pointers to
 * objects, and later turns values given for those settings into changes. Declare fills two maps
 * keyed by the template's root; ChangesFor and PlaceForChildren look things up there by the same
 * address. An inner template has to be declared before the one around it, because the outer one
 * copies what the inner one has recorded. Faulty references are reported through the file and
 * yield no target.
 */
#include "engine/resources/internal/TemplateOpenings.h"

#include "engine/resources/internal/TemplatePaths.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <array>
#include <fmt/format.h>

namespace Engine {

namespace {

using Json = nlohmann::ordered_json;

constexpr std::array<std::string_view, 3> SettableKeys = {"active", "rotation", "scale"};

/// Null, and reported, unless "#Path" names exactly one.
SceneObject* FindObject(const AuthoredFile& file, SceneObject& root, std::string_view reference, std::string_view field)
{
    // Without the '#' nothing is searched and the fault reads as no object; "#" alone is the empty
    // path, which is the root.
    const std::vector<SceneObject*> found =
        reference.starts_with('#') ? ObjectsAt(root, reference.substr(1)) : std::vector<SceneObject*>();
    if (found.size() == 1)
        return found.front();
    file.Report("#", field, FaultOf(found, reference));
    return nullptr;
}

} // namespace

void TemplateOpenings::Declare(const AuthoredFile& file, SceneObject& root)
{
    if (const auto place = file.Content().find("content"); place != file.Content().end()) {
        const std::string reference = place->is_string() ? place->get<std::string>() : place->dump();
        // An object with a place of its own is followed to that place now, so a later lookup takes
        // one step. The root stands for itself, whatever was recorded for it before.
        if (SceneObject* const object = FindObject(file, root, reference, "content"))
            places[&root] = object == &root ? object : &PlaceForChildren(*object);
    }
    const auto declared = file.Content().find("settings");
    if (declared == file.Content().end())
        return;
    if (!declared->is_object()) {
        file.Report("#", "settings", "needs fields by name: {\"text\": \"#Label TextLabel.text\"}");
        return;
    }
    for (const auto& [name, text] : declared->items()) {
        std::vector<Target> targets = ReadTargets(file, text, root, "settings." + name);
        // Stored even when empty: a setting whose targets were faulty stays known, and using it
        // gives no changes instead of a second report.
        settings[&root][name] = std::move(targets);
    }
}

std::vector<TemplateOpenings::Target> TemplateOpenings::ReadTargets(
    const AuthoredFile& file, const Json& text, SceneObject& root, const std::string& field)
{
    if (text.is_array()) {
        std::vector<Target> all;
        for (const Json& one : text)
            std::ranges::copy(ReadTargets(file, one, root, field), std::back_inserter(all));
        return all;
    }
    const std::string written = text.is_string() ? text.get<std::string>() : "";
    // The last blank splits, so object names may hold blanks: "#Main Label TextLabel.text" gives
    // "#Main Label", then owner "TextLabel" and field "text".
    const size_t blank = written.rfind(' ');
    if (blank == std::string::npos) {
        file.Report("#", field, "needs an object and a field of it: \"#Label TextLabel.text\"");
        return {};
    }
    SceneObject* const object = FindObject(file, root, std::string_view(written).substr(0, blank), field);
    if (!object)
        return {};
    const std::string what = written.substr(blank + 1);
    if (const size_t dot = what.rfind('.'); dot != std::string::npos)
        return {{object, what.substr(0, dot), what.substr(dot + 1)}};
    if (std::ranges::count(SettableKeys, what) > 0)
        return {{object, "", what}};
    // What is left is a setting already declared for that object; its targets are copied, so they
    // lead straight to the final objects.
    if (const auto inner = settings[object].find(what); inner != settings[object].end())
        return inner->second;
    file.Report("#", field, fmt::format("\"{}\" has no setting \"{}\"", written.substr(0, blank), what));
    return {};
}

std::vector<TemplateOpenings::Change> TemplateOpenings::ChangesFor(
    const AuthoredFile& file, const Json& values, const SceneObject& object, const std::string& at)
{
    std::vector<Change> changes;
    if (!values.is_object()) {
        file.Report(at, "set", "needs values by name: {\"text\": ...}");
        return changes;
    }
    const std::map<std::string, std::vector<Target>>& known = settings[&object];
    for (const auto& [name, value] : values.items()) {
        const auto setting = known.find(name);
        if (setting == known.end()) {
            std::string names;
            for (const auto& other : known)
                names += (names.empty() ? "; it has " : ", ") + other.first;
            file.Report(at, "set." + name, "its template has no such setting" + names);
            continue;
        }
        for (const Target& target : setting->second) {
            Json text;
            if (target.owner.empty()) {
                text[target.field] = value;
            } else if (target.owner == "rect") {
                text["rect"][target.field] = value;
            } else {
                // Value "Hi" for "TextLabel.text" becomes {"components": [{"type": "TextLabel",
                // "text": "Hi"}]}; each target gets a change of its own.
                text["components"][0]["type"] = target.owner;
                text["components"][0][target.field] = value;
            }
            changes.push_back({target.object, std::move(text)});
        }
    }
    return changes;
}

SceneObject& TemplateOpenings::PlaceForChildren(SceneObject& object) const
{
    const auto place = places.find(&object);
    return place == places.end() ? object : *place->second;
}

} // namespace Engine
