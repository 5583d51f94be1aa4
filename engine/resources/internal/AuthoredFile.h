#pragma once

#include "engine/types/AnyRef.h"
#include "engine/types/ValueType.h"

#include <initializer_list>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>
#include <variant>

namespace Engine {

class AssetOrigin;
class TypeInfo;

/// Reads a content file's text strictly: comments with "//" are fine, a key that is there twice is not. Gives the
/// fault as a text when it can't be read.
std::variant<nlohmann::ordered_json, std::string> ParseAuthored(std::string_view text);
/// The text of a content file, by its path without ending. Null, and reported, when it can't be read. Whoever asks
/// again while somebody holds it gets the same one.
std::shared_ptr<const nlohmann::ordered_json> OpenAuthored(const std::string& path);

/// One authored file while it is turned into an asset. Faults are one line each, with file, object and field; what is
/// at fault keeps its default and the rest loads.
class AuthoredFile {
public:
    /// `besides`: the picture, sound or font on disk that the file belongs to, or empty. `asset`: where the asset will
    /// be found, or null.
    AuthoredFile(
        std::string path, const nlohmann::ordered_json& content, std::string besides = {}, AnyRef* asset = nullptr);
    virtual ~AuthoredFile() = default;

    /// Below the content folder, without ending; empty when the faults shall name no file.
    const std::string& Path() const { return path; }
    /// Without folder.
    std::string Name() const;
    /// The file's text; an empty object for a picture, sound or font that has no settings file.
    const nlohmann::ordered_json& Content() const { return content; }
    /// Full name of the picture, sound or font on disk; empty when the text is all there is.
    const std::string& Besides() const { return besides; }

    /// The bundle that the file came in; null for one of the content.
    AssetOrigin* Origin() const { return origin; }
    void SetOrigin(AssetOrigin* value) { origin = value; }

    void Report(std::string_view object, std::string_view field, std::string_view fault) const;
    /// Lets files that this one refers to refer back to it while its fields are still being read.
    void ShowEarly(const AnyRef& unfinished) const;

    /// Reads a value of any field type; references to other files are loaded. False, reported, and nothing changed when
    /// the text doesn't fit. Handles ("#Path") are left to templates.
    bool Read(const ValueType& type, void* value, const nlohmann::ordered_json& text, std::string_view object,
        std::string_view field) const;
    /// All stored fields of a registered record or data asset from a JSON object. "kind" and "type" are passed over.
    void ReadFields(
        const TypeInfo& info, void* record, const nlohmann::ordered_json& fields, std::string_view object) const;

protected:
    /// Where in the file a value stands.
    struct Place {
        std::string_view object;
        std::string field;
        /// The JSON object around the value.
        const nlohmann::ordered_json* around = nullptr;
    };

    void ReadMembers(const TypeInfo& info, void* record, const nlohmann::ordered_json& fields, const Place& place,
        std::initializer_list<std::string_view> passedOver) const;
    /// Reports references that nobody set and that aren't optional.
    void ReportUnset(const TypeInfo& info, void* record, const Place& place) const;
    virtual bool ReadHandle(
        const ValueType& type, void* value, const nlohmann::ordered_json& text, const Place& place) const;
    bool Refuse(const Place& place, std::string_view fault) const;

private:
    std::string Spot(std::string_view object, std::string_view field) const;
    bool ReadValue(const ValueType& type, void* value, const nlohmann::ordered_json& text, const Place& place) const;
    bool ReadEnumeration(
        const ValueType& type, void* value, const nlohmann::ordered_json& text, const Place& place) const;
    bool ReadOptional(const ValueType& type, void* value, const nlohmann::ordered_json& text, const Place& place) const;
    bool ReadList(const ValueType& type, void* value, const nlohmann::ordered_json& text, const Place& place) const;
    bool ReadDictionary(
        const ValueType& type, void* value, const nlohmann::ordered_json& text, const Place& place) const;
    bool ReadReference(
        const ValueType& type, void* value, const nlohmann::ordered_json& text, const Place& place) const;
    bool ReadOwned(const ValueType& type, void* value, const nlohmann::ordered_json& text, const Place& place) const;
    bool ReadRecord(const ValueType& type, void* value, const nlohmann::ordered_json& text, const Place& place) const;
    void ReportUnset(const ValueType& type, void* value, const Place& place) const;

    std::string path;
    const nlohmann::ordered_json& content;
    std::string besides;
    AnyRef* asset;
    AssetOrigin* origin = nullptr;
};

} // namespace Engine
