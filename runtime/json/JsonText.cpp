#include "runtime/json/JsonText.h"

#include "runtime/json/internal/JsonReader.h"
#include "runtime/json/internal/JsonWriter.h"

#include <atomic>

using namespace KorvaneModules::JSON;

namespace {

std::atomic<std::thread::id> mainThread;

template <class Node> std::string WriteNode(const Node& node, bool prettyPrint, int indent)
{
    thread_local std::string keptBuffer;
    JsonWriter writer(prettyPrint, indent, std::exchange(keptBuffer, {}));
    writer.Write(node);
    if (mainThread.load() != std::this_thread::get_id())
        return writer.Take();
    keptBuffer = writer.Take();
    return keptBuffer;
}

} // namespace

JsonValue JsonText::Read(std::string_view text)
{
    return JsonReader(text).Read();
}

std::string JsonText::Write(const JsonValue& value, bool prettyPrint, int indent)
{
    return WriteNode(value, prettyPrint, indent);
}

std::string JsonText::Write(const JsonTable& table, bool prettyPrint, int indent)
{
    return WriteNode(table, prettyPrint, indent);
}

std::string JsonText::Write(const JsonList& list, bool prettyPrint, int indent)
{
    return WriteNode(list, prettyPrint, indent);
}

void JsonText::SetMainThreadId(std::thread::id thread)
{
    mainThread = thread;
}

std::string toJson(const JsonTable& table)
{
    return JsonText::Write(table);
}

std::string toJson(const JsonList& list)
{
    return JsonText::Write(list);
}

std::string toPrettyJson(const JsonTable& table)
{
    return JsonText::Write(table, true, 4);
}

std::string toPrettyJson(const JsonList& list)
{
    return JsonText::Write(list, true, 4);
}

std::optional<JsonTable> hashtableFromJson(std::string_view text)
{
    JsonValue value = JsonText::Read(text);
    JsonTable* const table = value.As<JsonTable>();
    return table ? std::optional(std::move(*table)) : std::nullopt;
}

std::optional<JsonList> arrayListFromJson(std::string_view text)
{
    JsonValue value = JsonText::Read(text);
    JsonList* const list = value.As<JsonList>();
    return list ? std::optional(std::move(*list)) : std::nullopt;
}
