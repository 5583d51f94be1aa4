#pragma once

#include "engine/resources/internal/AuthoredFile.h"

#include <map>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

namespace Engine {

class SceneObject;

/// What the templates inside one that is being built leave open to their users: settings by name, and the place where
/// children go.
class TemplateOpenings {
public:
    /// Reads "settings" and "content" of a file whose objects have been put on `root`.
    void Declare(const AuthoredFile& file, SceneObject& root);

    /// What a setting comes to, written as under "changes".
    struct Change {
        SceneObject* object;
        nlohmann::ordered_json text;
    };
    /// For the values under "set" of an object. Faults are reported as those of `file` and `at`.
    std::vector<Change> ChangesFor(const AuthoredFile& file, const nlohmann::ordered_json& values,
        const SceneObject& object, const std::string& at);
    /// The object itself, unless its template says otherwise.
    SceneObject& PlaceForChildren(SceneObject& object) const;

private:
    /// "active" of an object, "size" of its "rect", or "text" of its "TextLabel".
    struct Target {
        SceneObject* object;
        std::string owner;
        std::string field;
    };

    std::vector<Target> ReadTargets(
        const AuthoredFile& file, const nlohmann::ordered_json& text, SceneObject& root, const std::string& field);

    std::map<const SceneObject*, std::map<std::string, std::vector<Target>>> settings;
    std::map<const SceneObject*, SceneObject*> places;
};

} // namespace Engine
