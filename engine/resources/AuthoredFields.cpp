/*
 * Holds a JSON object until its class is known, then writes it into an object of that class. Texts
 * and files both come through `OfText`, and `Fill` reads with the same `AuthoredFile` as content
 * does.
 */
#include "engine/resources/AuthoredFields.h"

#include "engine/resources/internal/AuthoredFieldsText.h"
#include "engine/resources/internal/AuthoredFile.h"
#include "engine/resources/internal/ContentFaults.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

#include <fmt/ranges.h>
#include <stdexcept>

namespace Engine {

AuthoredFields AuthoredFields::OfText(std::string_view text)
{
    auto parsed = ParseAuthored(text);
    if (const std::string* const fault = std::get_if<std::string>(&parsed))
        throw std::invalid_argument(*fault);
    auto& fields = std::get<nlohmann::ordered_json>(parsed);
    if (!fields.is_object())
        throw std::invalid_argument("needs keys with values: {...}");
    AuthoredFields read;
    read.text = std::make_shared<Text>(Text{std::move(fields)});
    return read;
}

AuthoredFields AuthoredFields::OfFile(const std::string& path)
{
    const std::string file = Paths::Combine(Folders::Content(), path + ".json");
    if (!Files::Exists(file))
        throw std::invalid_argument("there is no such file");
    return OfText(Files::ReadText(file));
}

bool AuthoredFields::IsEmpty() const
{
    return !text || text->fields.empty();
}

bool AuthoredFields::Has(std::string_view field) const
{
    return text && text->fields.contains(field);
}

void AuthoredFields::Fill(const TypeInfo& info, void* object) const
{
    if (!text)
        return;
    // Has to be there before the reading starts, so that the faults land in it. They are thrown
    // together at the end, when the fields without a fault are already written.
    const ContentFaults::Collector faults;
    // With an empty path the lines begin with the field instead of a file name.
    AuthoredFile("", text->fields).ReadFields(info, object, text->fields, "");
    if (!faults.lines.empty())
        throw std::invalid_argument(fmt::format("{}", fmt::join(faults.lines, "\n")));
}

} // namespace Engine
