#include "runtime/json/JsonValue.h"

#include "engine/text/NumberText.h"
#include "runtime/json/JsonText.h"

#include <algorithm>
#include <numeric>

namespace {

/// Up to this count a look at every key is the fastest way to find one.
constexpr size_t SmallCount = 12;

} // namespace

JsonTable::JsonTable() noexcept = default;
JsonTable::JsonTable(JsonTable&& other) noexcept = default;
JsonTable& JsonTable::operator=(JsonTable&& other) noexcept = default;
JsonTable::~JsonTable() = default;

JsonTable::JsonTable(std::initializer_list<Entry> entries)
    : JsonTable(std::vector<Entry>(entries))
{
}

JsonTable::JsonTable(std::vector<Entry> given)
    : entries(std::move(given))
{
    if (entries.size() <= SmallCount) {
        for (size_t i = 1; i < entries.size();) {
            const auto isSame = [key = std::string_view(entries[i].key)](const Entry& e) { return e.key == key; };
            const auto place = entries.begin() + static_cast<std::ptrdiff_t>(i);
            const auto first = std::find_if(entries.begin(), place, isSame);
            if (first == place) {
                ++i;
            } else {
                first->value = std::move(place->value);
                entries.erase(place);
            }
        }
        return;
    }

    SortIfLarge();
    const auto isSameKey = [this](uint32_t a, uint32_t b) { return entries[a].key == entries[b].key; };
    if (std::adjacent_find(positions->begin(), positions->end(), isSameKey) == positions->end())
        return;
    std::vector<bool> isRepeated(entries.size());
    for (size_t i = 0, first = 0; i < positions->size(); ++i) {
        const uint32_t position = (*positions)[i];
        if (i == 0 || !isSameKey((*positions)[first], position)) {
            first = i;
        } else {
            entries[(*positions)[first]].value = std::move(entries[position].value);
            isRepeated[position] = true;
        }
    }
    std::vector<Entry> single;
    single.reserve(entries.size());
    for (size_t i = 0; i < entries.size(); ++i) {
        if (!isRepeated[i])
            single.push_back(std::move(entries[i]));
    }
    entries = std::move(single);
    SortIfLarge();
}

JsonTable::JsonTable(const JsonTable& other)
    : entries(other.entries)
    , positions(other.positions ? std::make_unique<Positions>(*other.positions) : nullptr)
{
}

JsonTable& JsonTable::operator=(const JsonTable& other)
{
    return *this = JsonTable(other);
}

void JsonTable::SortIfLarge()
{
    if (entries.size() <= SmallCount) {
        positions.reset();
        return;
    }
    positions = std::make_unique<Positions>(entries.size());
    std::iota(positions->begin(), positions->end(), 0);
    std::sort(positions->begin(), positions->end(), [this](uint32_t a, uint32_t b) {
        const int order = entries[a].key.compare(entries[b].key);
        return order != 0 ? order < 0 : a < b;
    });
}

JsonTable::Positions::const_iterator JsonTable::Place(std::string_view key) const
{
    return std::lower_bound(positions->cbegin(), positions->cend(), key,
        [this](uint32_t position, std::string_view wanted) { return entries[position].key < wanted; });
}

const JsonValue* JsonTable::Find(std::string_view key) const
{
    if (positions) {
        const auto place = Place(key);
        return place != positions->cend() && entries[*place].key == key ? &entries[*place].value : nullptr;
    }
    for (const Entry& entry : entries) {
        if (entry.key == key)
            return &entry.value;
    }
    return nullptr;
}

JsonValue* JsonTable::Find(std::string_view key)
{
    return const_cast<JsonValue*>(std::as_const(*this).Find(key));
}

const JsonValue& JsonTable::operator[](std::string_view key) const
{
    static const JsonValue none;
    const JsonValue* const found = Find(key);
    return found ? *found : none;
}

void JsonTable::Set(std::string_view key, JsonValue value)
{
    if (JsonValue* present = Find(key)) {
        *present = std::move(value);
        return;
    }
    const auto position = static_cast<uint32_t>(entries.size());
    if (positions)
        positions->insert(Place(key), position);
    entries.push_back({std::string(key), std::move(value)});
    if (!positions)
        SortIfLarge();
}

bool JsonTable::Remove(std::string_view key)
{
    const auto found = std::find_if(entries.begin(), entries.end(), [key](const Entry& e) { return e.key == key; });
    if (found == entries.end())
        return false;
    const auto removed = static_cast<uint32_t>(found - entries.begin());
    entries.erase(found);
    if (positions) {
        std::erase(*positions, removed);
        for (uint32_t& position : *positions)
            position -= position > removed;
    }
    return true;
}

void JsonTable::Clear()
{
    entries.clear();
    positions.reset();
}

size_t JsonTable::Count() const
{
    return entries.size();
}

const JsonTable::Entry* JsonTable::begin() const
{
    return entries.data();
}

const JsonTable::Entry* JsonTable::end() const
{
    return entries.data() + entries.size();
}

bool JsonTable::operator==(const JsonTable& other) const
{
    return Count() == other.Count() && std::all_of(begin(), end(), [&other](const Entry& entry) {
        const JsonValue* const found = other.Find(entry.key);
        return found && *found == entry.value;
    });
}

std::optional<double> JsonValue::Number() const
{
    if (const double* number = As<double>())
        return *number;
    if (const int64_t* number = As<int64_t>())
        return static_cast<double>(*number);
    if (const float* number = As<float>())
        return *number;
    return std::nullopt;
}

std::string JsonValue::ToText() const
{
    if (const std::string* text = As<std::string>())
        return *text;
    if (const bool* flag = As<bool>())
        return *flag ? "True" : "False";
    if (const float* number = As<float>())
        return Engine::NumberText::General(*number);
    if (const double* number = As<double>())
        return Engine::NumberText::General(*number);
    return IsNull() ? "" : JsonText::Write(*this);
}
