/*
 * Turns the JSON of a content file into values of described types. `ReadFields` and `Read` are the
 * ways in; both lead to `ReadValue`, which replaces constants and then chooses by kind, and
 * optionals, lists, dictionaries and records come back to it for their parts. A wrong value is
 * reported with its place, and reading goes on with the next field, so one pass finds many faults.
 * `Place` carries object and field through the recursion to name the spot. During a content check
 * a second walk, `ReportUnset`, looks for references that were left empty.
 */
#include "engine/resources/internal/AuthoredFile.h"

#include "engine/math/Color.h"
#include "engine/math/Curve.h"
#include "engine/math/Gradient.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Rect.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/math/Vector4.h"
#include "engine/resources/DataAsset.h"
#include "engine/resources/Resources.h"
#include "engine/resources/internal/AssetOrigin.h"
#include "engine/resources/internal/AuthoredFieldsText.h"
#include "engine/resources/internal/ConstantsFile.h"
#include "engine/resources/internal/ContentFaults.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/Files.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <fmt/format.h>
#include <limits>
#include <nlohmann/json.hpp>

namespace Engine {

namespace {

using Json = nlohmann::ordered_json;

template <class Whole> bool ReadWhole(void* value, const Json& text)
{
    // A value stored as unsigned is held against the upper limit, a signed one against the lower:
    // for int32_t 3000000000 is refused, for uint32_t -1 is. 2.0 is no whole number either, as it
    // is stored as a fraction.
    if (!text.is_number_integer())
        return false;
    if (text.is_number_unsigned() ? text.get<uint64_t>() > static_cast<uint64_t>(std::numeric_limits<Whole>::max())
                                  : text.get<int64_t>() < static_cast<int64_t>(std::numeric_limits<Whole>::min()))
        return false;
    *static_cast<Whole*>(value) = text.get<Whole>();
    return true;
}

bool ReadFloat(float& value, const Json& text)
{
    // A number beyond the range of a float becomes infinite and is refused.
    if (!text.is_number() || !std::isfinite(text.get<float>()))
        return false;
    value = text.get<float>();
    return true;
}

/// Between `least` and N numbers; the others stay as they are.
template <size_t N> bool ReadNumbers(std::array<float, N>& values, const Json& text, size_t least = N)
{
    if (!text.is_array() || text.size() < least || text.size() > N)
        return false;
    // Read into a copy, so that a fault in the third number doesn't leave the first two changed.
    std::array<float, N> read = values;
    for (size_t i = 0; i < text.size(); ++i) {
        if (!ReadFloat(read[i], text[i]))
            return false;
    }
    values = read;
    return true;
}

bool ReadColor(Color& color, const Json& text)
{
    if (text.is_string()) {
        const std::optional<Color> hex = Color::FromHex(text.get_ref<const std::string&>());
        color = hex.value_or(color);
        return hex.has_value();
    }
    // Only the alpha has a default: [1, 0, 0] gives an opaque red, and two numbers are too few.
    std::array<float, 4> parts = {0.0f, 0.0f, 0.0f, 1.0f};
    if (!ReadNumbers(parts, text, 3))
        return false;
    color = {parts[0], parts[1], parts[2], parts[3]};
    return true;
}

/// [time, value], [time, value, slope] or [time, value, slope before, slope after].
bool ReadCurveKeys(std::vector<Curve::Key>& keys, const Json& text, size_t mostNumbers)
{
    if (!text.is_array())
        return false;
    for (const Json& one : text) {
        std::array<float, 4> parts = {};
        // `ReadNumbers` allows up to four numbers; `mostNumbers` narrows that to two for the
        // shapes that bring their own slopes.
        if (!ReadNumbers(parts, one, 2) || one.size() > mostNumbers)
            return false;
        // One slope serves both sides: [1, 5, 2] gives 2 before and after. Without a slope both
        // are 0.
        keys.push_back({parts[0], parts[1], parts[2], one.size() == 4 ? parts[3] : parts[2]});
    }
    // Two keys may share a time; one that goes back is refused.
    return std::is_sorted(keys.begin(), keys.end(), [](const auto& a, const auto& b) { return a.time < b.time; });
}

/// Each piece between two keys is straight.
void Straighten(std::vector<Curve::Key>& keys)
{
    // Needs one key at least, because of the ends below. From (0, 1) to (2, 5) the slope is 2 at
    // both ends of the piece. Keys of the same time get 0 instead of a division by zero.
    for (size_t i = 1; i < keys.size(); ++i) {
        const float span = keys[i].time - keys[i - 1].time;
        const float slope = span == 0.0f ? 0.0f : (keys[i].value - keys[i - 1].value) / span;
        keys[i - 1].outSlope = slope;
        keys[i].inSlope = slope;
    }
    // The outer sides belong to no piece and take the slope of the key's other side.
    keys.front().inSlope = keys.front().outSlope;
    keys.back().outSlope = keys.back().inSlope;
}

bool ReadCurve(Curve& curve, const Json& text)
{
    float constant = 0.0f;
    if (ReadFloat(constant, text)) {
        curve = Curve::Constant(constant);
        return true;
    }
    // An object with exactly one key, as {"linear": [[0, 0], [1, 1]]}; the key says how the list
    // is read.
    if (!text.is_object() || text.size() != 1)
        return false;
    const std::string& shape = text.begin().key();
    // Both shapes take keys of two numbers, whose slopes are 0 at first: "easeInOut" keeps them
    // so, "linear" overwrites them.
    const bool isPlain = shape == "linear" || shape == "easeInOut";
    std::vector<Curve::Key> keys;
    if ((!isPlain && shape != "keys") || !ReadCurveKeys(keys, text.begin().value(), isPlain ? 2 : 4))
        return false;
    if (shape == "linear" && !keys.empty())
        Straighten(keys);
    curve = Curve(std::move(keys));
    return true;
}

bool ReadGradient(Gradient& gradient, const Json& text)
{
    Gradient read;
    if (text.is_string()) {
        if (!ReadColor(read.keys.emplace_back().color, text))
            return false;
    } else {
        if (!text.is_array())
            return false;
        for (const Json& key : text) {
            Gradient::Key& last = read.keys.emplace_back();
            if (!key.is_array() || key.size() != 2 || !ReadFloat(last.time, key[0]) || !ReadColor(last.color, key[1]))
                return false;
            if (read.keys.size() > 1 && last.time < read.keys[read.keys.size() - 2].time)
                return false;
        }
    }
    gradient = std::move(read);
    return true;
}

/// A mask of layers as a list of their names.
bool ReadLayerMask(uint32_t& mask, const Json& text)
{
    uint32_t read = 0;
    for (const Json& name : text) {
        // A mask of 0 counts as a fault and refuses the whole list; an empty list gives the mask
        // 0.
        const uint32_t bit = name.is_string() ? Layers::Mask(name.get_ref<const std::string&>()) : 0;
        if (bit == 0)
            return false;
        read |= bit;
    }
    mask = read;
    return true;
}

std::string ElementField(const std::string& list, size_t position)
{
    return fmt::format("{}[{}]", list, position);
}

/// The components on a template's root that are a `target`.
std::vector<AnyRef> ComponentsOnRoot(const Ref<SceneObject>& root, TypeId target)
{
    std::vector<AnyRef> found;
    for (const auto& component : root->Components()) {
        if (component->Class().IsA(target)) {
            // The pointer shares ownership with the root, so whoever holds the component keeps the
            // whole template alive.
            found.emplace_back(std::shared_ptr<const void>(root.Shared(), dynamic_cast<void*>(component.get())),
                component->Class().id);
        }
    }
    return found;
}

} // namespace

AuthoredFile::AuthoredFile(std::string path, const Json& content, std::string besides, AnyRef* asset)
    : path(std::move(path))
    , content(content)
    , besides(std::move(besides))
    , asset(asset)
{
}

std::string AuthoredFile::Name() const
{
    // Without a slash `rfind` gives npos, and adding 1 wraps it to 0: the whole path is the name.
    return path.substr(path.rfind('/') + 1);
}

std::string AuthoredFile::Spot(std::string_view object, std::string_view field) const
{
    const bool isAlone = content.empty() && !besides.empty(); // a picture, sound or font without settings
    // Gives "UI/Button.json, object, field", with empty parts left out. A fault in a picture
    // without settings names the picture's own file.
    std::string spot = path.empty() ? "" : path + (isAlone ? Paths::Ending(besides) : ".json");
    for (const std::string_view part : {object, field}) {
        if (!part.empty())
            spot.append(spot.empty() ? "" : ", ").append(part);
    }
    return spot;
}

void AuthoredFile::Report(std::string_view object, std::string_view field, std::string_view fault) const
{
    ContentFaults::Report(Spot(object, field), fault);
}

bool AuthoredFile::Refuse(const Place& place, std::string_view fault) const
{
    Report(place.object, place.field, fault);
    return false;
}

void AuthoredFile::ShowEarly(const AnyRef& unfinished) const
{
    // For a file of the cache, `asset` is the place of its result. With it filled, a file that
    // refers back to this one gets the unfinished asset instead of none.
    if (asset)
        *asset = unfinished;
}

bool AuthoredFile::Read(
    const ValueType& type, void* value, const Json& text, std::string_view object, std::string_view field) const
{
    return ReadValue(type, value, text, {object, std::string(field)});
}

void AuthoredFile::ReadFields(const TypeInfo& info, void* record, const Json& fields, std::string_view object) const
{
    const Place place = {object, ""};
    // "kind" and "type" describe the file, so they don't count as fields of the record.
    ReadMembers(info, record, fields, place, {"kind", "type"});
    // Comes after the reading, as a reference that failed has its line by then.
    if (ContentFaults::IsChecking())
        ReportUnset(info, record, place);
}

void AuthoredFile::ReadMembers(const TypeInfo& info, void* record, const Json& fields, const Place& place,
    std::initializer_list<std::string_view> passedOver) const
{
    const auto isPassedOver = [&](std::string_view key) {
        return std::find(passedOver.begin(), passedOver.end(), key) != passedOver.end();
    };
    // A field "speed" inside "motor" is reported as "motor.speed".
    const std::string prefix = place.field.empty() ? "" : place.field + ".";
    size_t known = 0;
    // The count tells below whether a key is left over: "kind", "speed" and "color" with a member
    // `speed` alone count 2 of 3, so the keys are gone through one by one.
    for (const std::string_view key : passedOver)
        known += fields.contains(key);
    AuthoredFields* others = nullptr;
    info.ForEachStored(record, [&](const TypeInfo::Member& member, void* owner) {
        // A member of this type takes the keys that no other member claims, so it is filled last
        // and not read under its own name.
        if (member.type->id == typeid(AuthoredFields)) {
            others = static_cast<AuthoredFields*>(member.address(owner));
            return;
        }
        const auto text = fields.find(member.name);
        // A key that isn't there leaves the member as it was, so the defaults of the class hold.
        if (text == fields.end() || isPassedOver(member.name))
            return;
        ++known;
        ReadValue(*member.type, member.address(owner), *text, {place.object, prefix + member.name, &fields});
    });
    if (known == fields.size())
        return;
    Json unknown = Json::object();
    for (const auto& [key, text] : fields.items()) {
        bool isKnown = isPassedOver(key);
        // With no record there are no addresses to use; only the names matter here.
        info.ForEachStored(nullptr, [&](const TypeInfo::Member& member, void*) { isKnown |= member.name == key; });
        if (isKnown)
            continue;
        if (others)
            unknown[key] = text;
        else
            Report(place.object, prefix + key, fmt::format("{} has no such field", info.name));
    }
    if (others)
        others->text = std::make_shared<AuthoredFields::Text>(AuthoredFields::Text{std::move(unknown)});
}

bool AuthoredFile::ReadValue(const ValueType& type, void* value, const Json& text, const Place& place) const
{
    // The constant's content goes through here again, so it is held to the rules of the type like
    // a value written in place. Text fields are left out: their string is the value itself.
    if (const auto constant = type.kind == ValueKind::Text ? nullptr : FindConstant(text))
        return ReadValue(type, value, *constant, place);
    switch (type.kind) {
    case ValueKind::Bool:
        if (!text.is_boolean())
            return Refuse(place, "needs true or false");
        *static_cast<bool*>(value) = text.get<bool>();
        return true;
    case ValueKind::Int32:
        return ReadWhole<int32_t>(value, text) || Refuse(place, "needs a whole number");
    case ValueKind::UInt32:
        // Any UInt32 can be written as names of layers, as the kind doesn't tell masks from other
        // numbers.
        return (text.is_array() ? ReadLayerMask(*static_cast<uint32_t*>(value), text)
                                : ReadWhole<uint32_t>(value, text))
            || Refuse(place, "needs a whole number from 0, or a list of layers");
    case ValueKind::Int64:
        return ReadWhole<int64_t>(value, text) || Refuse(place, "needs a whole number");
    case ValueKind::Float:
        return ReadFloat(*static_cast<float*>(value), text) || Refuse(place, "needs a number");
    case ValueKind::Double:
        if (!text.is_number())
            return Refuse(place, "needs a number");
        *static_cast<double*>(value) = text.get<double>();
        return true;
    case ValueKind::Text:
        if (!text.is_string())
            return Refuse(place, "needs a text");
        *static_cast<std::string*>(value) = text.get_ref<const std::string&>();
        return true;
    case ValueKind::Vector2: {
        std::array<float, 2> parts = {};
        if (!ReadNumbers(parts, text))
            return Refuse(place, "needs [x, y]");
        *static_cast<Vector2*>(value) = {parts[0], parts[1]};
        return true;
    }
    case ValueKind::Vector3:
    case ValueKind::Quaternion: {
        std::array<float, 3> parts = {};
        if (!ReadNumbers(parts, text))
            return Refuse(place, type.kind == ValueKind::Vector3 ? "needs [x, y, z]" : "needs [x, y, z] in degrees");
        const Vector3 vector = {parts[0], parts[1], parts[2]};
        if (type.kind == ValueKind::Vector3)
            *static_cast<Vector3*>(value) = vector;
        else
            *static_cast<Quaternion*>(value) = Quaternion::Euler(vector);
        return true;
    }
    case ValueKind::Color:
        return ReadColor(*static_cast<Color*>(value), text)
            || Refuse(place, "needs a colour: \"RRGGBB\", \"RRGGBBAA\" or [r, g, b, a]");
    case ValueKind::Rect: {
        std::array<float, 4> parts = {};
        if (!ReadNumbers(parts, text))
            return Refuse(place, "needs [x, y, width, height]");
        *static_cast<Rect*>(value) = {parts[0], parts[1], parts[2], parts[3]};
        return true;
    }
    case ValueKind::Curve:
        return ReadCurve(*static_cast<Curve*>(value), text)
            || Refuse(place,
                "needs a number, or one of \"linear\", \"easeInOut\" and \"keys\" with [time, value] in order of time");
    case ValueKind::Enumeration:
        return ReadEnumeration(type, value, text, place);
    case ValueKind::Optional:
        return ReadOptional(type, value, text, place);
    case ValueKind::List:
        return ReadList(type, value, text, place);
    case ValueKind::Dictionary:
        return ReadDictionary(type, value, text, place);
    case ValueKind::Reference:
        return ReadReference(type, value, text, place);
    case ValueKind::Handle:
        return ReadHandle(type, value, text, place);
    case ValueKind::Record:
        return ReadRecord(type, value, text, place);
    }
    return false;
}

bool AuthoredFile::ReadEnumeration(const ValueType& type, void* value, const Json& text, const Place& place) const
{
    // A number is taken as it stands, without a look at the registered names, so it works for
    // enumerations that aren't registered too.
    if (text.is_number_integer()) {
        type.setNumber(value, text.get<int64_t>());
        return true;
    }
    const TypeInfo* const info = Types::Find(type.id);
    if (!info)
        return Refuse(place, fmt::format("needs a number: {} is not registered", TypeName(type.id)));
    int64_t number = 0;
    const auto add = [&](const Json& name) {
        const TypeInfo::EnumerationValue* const found =
            name.is_string() ? info->FindValue(name.get_ref<const std::string&>()) : nullptr;
        if (!found)
            return Refuse(place, fmt::format("{} is no {}", name.dump(), info->name));
        // The names are joined by their bits: with flags 1 and 4 a list of both gives 5, and an
        // empty list gives 0.
        number |= found->number;
        return true;
    };
    // A list for an enumeration without flags falls through to `add`, which refuses it as no name.
    if (text.is_array() && info->isFlags) {
        if (!std::all_of(text.begin(), text.end(), add))
            return false;
    } else if (!add(text)) {
        return false;
    }
    type.setNumber(value, number);
    return true;
}

bool AuthoredFile::ReadOptional(const ValueType& type, void* value, const Json& text, const Place& place) const
{
    if (text.is_null()) {
        type.clear(value);
        return true;
    }
    // Read apart first, so that a fault leaves the optional as it was.
    const std::shared_ptr<void> read = type.inner().create();
    if (!ReadValue(type.inner(), read.get(), text, place))
        return false;
    type.clear(value);
    type.inner().assign(type.append(value), read.get());
    return true;
}

bool AuthoredFile::ReadList(const ValueType& type, void* value, const Json& text, const Place& place) const
{
    if (!text.is_array())
        return Refuse(place, "needs a list: [...]");
    type.clear(value);
    // The result isn't looked at: a faulty element has its line and keeps its position, so the
    // later ones don't move up.
    for (size_t i = 0; i < text.size(); ++i)
        ReadValue(type.inner(), type.append(value), text[i], {place.object, ElementField(place.field, i), &text});
    return true;
}

bool AuthoredFile::ReadDictionary(const ValueType& type, void* value, const Json& text, const Place& place) const
{
    if (!text.is_object())
        return Refuse(place, "needs keys with values: {...}");
    const ValueType& keyType = type.key();
    const bool hasNumbers =
        keyType.kind == ValueKind::Int32 || keyType.kind == ValueKind::UInt32 || keyType.kind == ValueKind::Int64;
    type.clear(value);
    for (const auto& [keyText, valueText] : text.items()) {
        const Place at = {place.object, fmt::format("{}[\"{}\"]", place.field, keyText), &text};
        Json key = keyText;
        int64_t number = 0;
        const char* const end = keyText.data() + keyText.size();
        // JSON keys are text, so a number has to be taken out of them: "12" becomes 12, while
        // "12a" stays text and is refused by `ReadValue`.
        if (hasNumbers && std::from_chars(keyText.data(), end, number).ptr == end)
            key = number;
        const std::shared_ptr<void> read = keyType.create();
        // A value goes in when its key could be read; otherwise it is skipped, with the key's
        // fault reported.
        if (ReadValue(keyType, read.get(), key, at))
            ReadValue(type.inner(), type.insert(value, read.get()), valueText, at);
    }
    return true;
}

bool AuthoredFile::ReadReference(const ValueType& type, void* value, const Json& text, const Place& place) const
{
    if (text.is_null())
        return type.setReference(value, nullptr);
    if (text.is_object())
        return ReadOwned(type, value, text, place);
    const std::string reference = text.is_string() ? text.get<std::string>() : "";
    if (!reference.starts_with('@'))
        return Refuse(place, fmt::format("needs a file, \"@Folder/Name\", that is a {}", TypeName(type.target)));

    bool isAmbiguous = false;
    // Stores the reference as it tests: when a search below returns an asset, the value is already
    // set. A template fits through its root, if exactly one component there is of the wanted type;
    // with two the choice would be a guess, hence the flag.
    const auto fits = [&](const AnyRef& file) {
        if (type.setReference(value, file))
            return true;
        const Ref<SceneObject> root = file.As<SceneObject>();
        const std::vector<AnyRef> components = root ? ComponentsOnRoot(root, type.target) : std::vector<AnyRef>();
        isAmbiguous = components.size() > 1;
        return components.size() == 1 && type.setReference(value, components.front());
    };
    const std::string_view target = std::string_view(reference).substr(1);
    if ((origin && origin->FindByPath(target, fits)) || Resources::Find(target, fits))
        return true;
    if (isAmbiguous)
        return Refuse(place, fmt::format("\"{}\" has several {} on its root", reference, TypeName(type.target)));
    if (Resources::LoadAny(target))
        return Refuse(place, fmt::format("\"{}\" is no {}", reference, TypeName(type.target)));
    return Refuse(place, fmt::format("there is no \"{}\"", reference));
}

bool AuthoredFile::ReadOwned(const ValueType& type, void* value, const Json& text, const Place& place) const
{
    const TypeInfo* info = Types::Find(type.target);
    // The field's own class is the default; "type" may name a subclass of it.
    if (const auto name = text.find("type"); name != text.end()) {
        info = name->is_string() ? Types::FindForContent(name->get_ref<const std::string&>()) : nullptr;
        if (!info || !info->IsA(type.target))
            return Refuse(place, fmt::format("{} is no {}", name->dump(), TypeName(type.target)));
    }
    // Components are refused here even if the type fits, as they sit on a scene object.
    if (!info || !info->createShared || info->IsA(typeid(Component)))
        return Refuse(place, fmt::format("needs a \"type\" that is a {}", TypeName(type.target)));
    const AnyRef record = info->createShared();
    ReadMembers(*info, record.Get(), text, place, {"type"});
    // Here, since the walk from outside stops at a set reference; and before `AfterLoad`, so that
    // it tells what the file left unset.
    if (ContentFaults::IsChecking())
        ReportUnset(*info, record.Get(), place);
    try {
        // Data assets written inside this one have had their `AfterLoad` by now, as they were read
        // in `ReadMembers`. An exception becomes a fault, and the field keeps its old value.
        if (const Ref<DataAsset> data = record.As<DataAsset>())
            data->AfterLoad();
    } catch (const std::exception& error) {
        return Refuse(place, error.what());
    }
    return type.setReference(value, record);
}

bool AuthoredFile::ReadRecord(const ValueType& type, void* value, const Json& text, const Place& place) const
{
    // `Vector4` and `Gradient` come as records but have a short form of their own, so they are
    // handled before the type is looked up.
    if (type.id == typeid(Vector4)) {
        std::array<float, 4> parts = {};
        if (!ReadNumbers(parts, text))
            return Refuse(place, "needs [x, y, z, w]");
        *static_cast<Vector4*>(value) = {parts[0], parts[1], parts[2], parts[3]};
        return true;
    }
    if (type.id == typeid(Gradient)) {
        return ReadGradient(*static_cast<Gradient*>(value), text)
            || Refuse(place, "needs a colour, or [time, colour] in order of time");
    }
    const TypeInfo* const info = Types::Find(type.id);
    if (!info)
        return Refuse(place, fmt::format("can't be read: {} is not registered", TypeName(type.id)));
    if (!text.is_object())
        return Refuse(place, fmt::format("needs the fields of a {}: {{...}}", info->name));
    // Nothing is passed over: in a plain record "type" is a key like any other. The record counts
    // as read even when single fields were refused.
    ReadMembers(*info, value, text, place, {});
    return true;
}

bool AuthoredFile::ReadHandle(const ValueType&, void*, const Json&, const Place& place) const
{
    // Refuses whatever is written, null included, and leaves the handle as it was.
    return Refuse(place, "only templates can refer to objects");
}

void AuthoredFile::ReportUnset(const TypeInfo& info, void* record, const Place& place) const
{
    const std::string prefix = place.field.empty() ? "" : place.field + ".";
    info.ForEachStored(record, [&](const TypeInfo::Member& member, void* owner) {
        // An optional member is skipped with all that lies in it.
        if (!member.optional)
            ReportUnset(*member.type, member.address(owner), {place.object, prefix + member.name});
    });
}

void AuthoredFile::ReportUnset(const ValueType& type, void* value, const Place& place) const
{
    const auto report = [&] {
        // A reference that couldn't be read has its line already.
        if (!ContentFaults::IsKnown(Spot(place.object, place.field)))
            Refuse(place, "is not set");
    };
    switch (type.kind) {
    case ValueKind::Handle:
        if (!type.handle(value))
            report();
        break;
    case ValueKind::Reference:
        // A set reference isn't followed, so circles between assets can't make the walk endless.
        if (!type.reference(value))
            report();
        break;
    case ValueKind::Optional:
    case ValueKind::List:
    case ValueKind::Dictionary:
        // An empty optional or list has nothing to go through and counts as set.
        for (size_t i = 0; i < type.count(value); ++i)
            ReportUnset(type.inner(), type.at(value, i), {place.object, ElementField(place.field, i)});
        break;
    case ValueKind::Record:
        if (const TypeInfo* info = Types::Find(type.id))
            ReportUnset(*info, value, place);
        break;
    default:
        break;
    }
}

} // namespace Engine
