/*
 * Compares two JSON tables and reports, path by path, what turns the first into the second. One
 * walk goes down into inner tables present on both sides and calls back for each new, changed or
 * missing key. The callback decides whether to go on: the yes-or-no question stops at the first
 * report, while collecting runs to the end. Equality is decided by a separate recursive
 * comparison.
 */
#include "runtime/json/HashtableDifference.h"

#include <algorithm>
#include <functional>
#include <string>

namespace Korvane {

namespace {

enum class CallbackResult { Continue, Break };

/// Gets the path, whether it is gone, and the new value.
using Report = std::function<CallbackResult(const std::string& path, bool deleted, const JsonValue& value)>;

bool AreValuesEqual(const JsonValue& a, const JsonValue& b)
{
    const auto isContainer = [](const JsonValue& value) { return value.As<JsonTable>() || value.As<JsonList>(); };
    // Pairs of tables and pairs of lists are dealt with before this, so a container here faces
    // another kind of value and differs. Comparing texts could wrongly match it with a string.
    // Null equals only null.
    if (isContainer(a) || isContainer(b) || a.IsNull() || b.IsNull())
        return a.IsNull() && b.IsNull();
    return a == b || a.ToText() == b.ToText();
}

bool DeepCompare(const JsonTable& a, const JsonTable& b);

bool DeepValueCompare(const JsonValue& a, const JsonValue& b)
{
    if (a.As<JsonTable>() && b.As<JsonTable>())
        return DeepCompare(*a.As<JsonTable>(), *b.As<JsonTable>());
    if (const JsonList* list = a.As<JsonList>(); list && b.As<JsonList>()) {
        const JsonList& other = *b.As<JsonList>();
        // Given both ends, `std::equal` also compares the lengths, so a longer list never equals
        // its own beginning. Order counts.
        return std::equal(list->begin(), list->end(), other.begin(), other.end(), DeepValueCompare);
    }
    return AreValuesEqual(a, b);
}

bool DeepCompare(const JsonTable& a, const JsonTable& b)
{
    // With equal counts and unique keys, finding each key of one table in the other proves that
    // the key sets are the same.
    return a.Count() == b.Count() && std::all_of(a.begin(), a.end(), [&b](const JsonTable::Entry& entry) {
        const JsonValue* const other = b.Find(entry.key);
        return other && DeepValueCompare(entry.value, *other);
    });
}

/// Whoever follows a path reads "." as a step and "$" as an order, and keys may come from outside.
bool FitsInPaths(const JsonTable& table)
{
    return std::ranges::none_of(
        table, [](const JsonTable::Entry& entry) { return entry.key.find_first_of(".$") != std::string::npos; });
}

/// False when a report asked to stop.
bool EnumerateDifferences(
    const JsonTable& currentTable, const JsonTable& newTable, const std::string& rootPath, const Report& report)
{
    for (const auto& [key, value] : newTable) {
        const JsonValue* const current = currentTable.Find(key);
        const JsonTable* const table = value.As<JsonTable>();
        // Both tables are checked because keys of either can end up in a path: the new ones as
        // changes, the current ones as removals.
        if (current && table && current->As<JsonTable>() && FitsInPaths(*table)
            && FitsInPaths(*current->As<JsonTable>())) {
            // From {"a": {"b": 1}} to {"a": {"b": 2}} the report is "a.b" with 2, not the whole of
            // "a". Should the new inner table be empty, "a.b" is reported as gone and "a" itself
            // isn't.
            if (!EnumerateDifferences(*current->As<JsonTable>(), *table, rootPath + key + ".", report))
                return false;
        } else if (!current || !DeepValueCompare(value, *current)) {
            // A key that is new counts as a difference even when its value is null, and a new
            // table is reported whole under one path.
            if (report(rootPath + key, false, value) == CallbackResult::Break)
                return false;
        }
    }
    for (const auto& [key, value] : currentTable) {
        if (!newTable.Contains(key) && report(rootPath + key, true, true) == CallbackResult::Break)
            return false;
    }
    return true;
}

} // namespace

bool HashtableDifference::AreSame(const JsonValue& one, const JsonValue& other)
{
    return DeepValueCompare(one, other);
}

bool HashtableDifference::AnyDifference(const JsonTable& currentTable, const JsonTable& newTable)
{
    // A walk that was broken off is one that found something, hence the negation.
    return !EnumerateDifferences(
        currentTable, newTable, "", [](const std::string&, bool, const JsonValue&) { return CallbackResult::Break; });
}

void HashtableDifference::CollectDiffPaths(const JsonTable& currentTable, const JsonTable& newTable,
    std::string_view rootPath, JsonTable& pathsToChange, JsonTable& pathsToRemove)
{
    EnumerateDifferences(currentTable, newTable, std::string(rootPath),
        [&](const std::string& path, bool deleted, const JsonValue& value) {
            (deleted ? pathsToRemove : pathsToChange).Set(path, value);
            return CallbackResult::Continue;
        });
}

} // namespace Korvane
