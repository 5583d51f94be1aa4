/*
 * Keeps one batch of events in a file, appending each with a comma that marks it as whole. When an
 * append fails, the text is scanned for the last such comma and the file is cut there. Reading is
 * spread over frames and fills the result only at the end.
 */
#include "analytics/transport/internal/EventsPool.h"

#include "analytics/events/internal/Trouble.h"
#include "engine/storage/Files.h"
#include "engine/text/NumberText.h"

#include <array>
#include <filesystem>

namespace KorvaneModules::Analytics::EventStorage {

using Engine::Files;
using KorvaneAnalyticsModule::Trouble;

namespace {

constexpr size_t BytesPerFrame = 1024;

Engine::DateTime TimeInName(const std::string& path)
{
    // A name out of range counts as 0, so its pool sorts among the oldest. The number is checked
    // before FirstTicks is added, since a huge one would overflow the sum.
    const int64_t latest = Engine::DateTime(9999, 12, 31).Ticks() - EventsPool::FirstTicks;
    const int64_t ticks = Engine::NumberText::ParseInt64(Engine::Paths::NameWithoutEnding(path)).value_or(0);
    return Engine::DateTime(
        EventsPool::FirstTicks + (ticks < 0 || ticks > latest ? 0 : ticks), Engine::DateTimeKind::Utc);
}

} // namespace

// The time is read from the member, as the parameter has been moved from by then.
EventsPool::EventsPool(std::string filePath)
    : filePath(std::move(filePath))
    , creationTime(TimeInName(this->filePath))
{
    if (!Files::Exists(this->filePath))
        Files::CreateEmpty(this->filePath);
}

// Only a comma outside all braces and quotes ends an event: {"a":1},{"b":"x gives the first 8
// characters.
std::string_view EventsPool::WholeEventsOf(std::string_view text)
{
    size_t wholeLength = 0;
    int depth = 0;
    bool isInText = false;
    for (size_t place = 0; place < text.size(); ++place) {
        const char character = text[place];
        // Within quotes a backslash skips the next character, so an escaped quote doesn't end the
        // text.
        if (character == '"')
            isInText = !isInText;
        else if (isInText)
            place += character == '\\' ? 1 : 0;
        else if (character == '{')
            ++depth;
        else if (character == '}')
            --depth;
        else if (character == ',' && depth == 0)
            wholeLength = place + 1;
    }
    return text.substr(0, wholeLength);
}

std::string EventsPool::Filename() const
{
    return Engine::Paths::Name(filePath);
}

int64_t EventsPool::Size() const
{
    return Files::Length(filePath);
}

void EventsPool::Add(const std::string& eventData)
try {
    Files::AppendText(filePath, eventData + ",");
} catch (const Engine::FileError&) {
    CutTornTail();
    throw;
}

void EventsPool::CutTornTail()
{
    // Locked first, so that the pool stays locked if reading the file throws.
    const bool wasLocked = std::exchange(IsLocked, true);
    const std::string text = Files::ReadText(filePath);
    std::error_code error;
    if (const size_t length = WholeEventsOf(text).size(); length < text.size()) {
        Trouble::Report(Trouble::Kind::Storage, "the last event of " + filePath + " wasn't written whole");
        std::filesystem::resize_file(filePath, length, error); // Needs no room on the disk, as a new file would.
    }
    IsLocked = wasLocked || error;
}

Fibers::Routine EventsPool::ReadTextAsync(Ref<EventsReadResult> result) const
{
    Engine::FileReader file(filePath);
    std::string text;
    std::array<uint8_t, BytesPerFrame> buffer{};
    // A pool of 16,500 bytes takes 17 reads when each fills the buffer.
    while (const size_t count = file.Read(buffer)) {
        text.append(buffer.begin(), buffer.begin() + count);
        co_yield Fibers::NextFrame;
    }
    result->Data = std::move(text);
}

} // namespace KorvaneModules::Analytics::EventStorage
