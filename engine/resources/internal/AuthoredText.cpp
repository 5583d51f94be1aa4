/*
 * Parses JSON by events into a tree and shares opened trees between their users. The parser calls
 * StrictBuilder as it meets keys, values and brackets; the builder hangs each value in the
 * innermost open container and stops at a repeated key or too deep nesting. ParseAuthored hands
 * back the tree or the fault. OpenAuthored keeps only weak pointers by file name, so a tree lives
 * as long as a caller holds it.
 */
#include "engine/resources/internal/AuthoredFile.h"

#include "engine/resources/internal/ContentFaults.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>
#include <unordered_map>
#include <vector>

namespace Engine {

namespace {

using Json = nlohmann::ordered_json;

constexpr size_t DeepestNesting = 100;

/// Builds the tree, and refuses what the library would let pass.
class StrictBuilder final : public nlohmann::json_sax<Json> {
public:
    Json root;
    std::string fault;

    bool null() override { return Add(nullptr); }
    bool boolean(bool value) override { return Add(value); }
    bool number_integer(number_integer_t value) override { return Add(value); }
    bool number_unsigned(number_unsigned_t value) override { return Add(value); }
    bool number_float(number_float_t value, const string_t&) override { return Add(value); }
    bool string(string_t& value) override { return Add(std::move(value)); }
    bool binary(binary_t&) override { return false; }

    bool start_object(size_t) override { return Open(Json::object()); }
    bool start_array(size_t) override { return Open(Json::array()); }
    bool end_object() override { return Close(); }
    bool end_array() override { return Close(); }
    bool key(string_t& name) override
    {
        // emplace leaves an existing member alone and says so, which is how a repeated key is
        // noticed. The null holds the place until the value arrives.
        const auto [place, isNew] = open.back()->emplace(name, nullptr);
        if (!isNew)
            fault = fmt::format("the key \"{}\" is there twice", name);
        underKey = &*place;
        return isNew;
    }
    bool parse_error(size_t, const std::string&, const Json::exception& error) override
    {
        // The library's own number comes first, in brackets.
        const std::string_view text = error.what();
        const size_t bracket = text.find("] ");
        fault = text.substr(bracket == std::string_view::npos ? 0 : bracket + 2);
        return false;
    }

private:
    // For {"a": [1]} the object becomes the root, the array replaces the null that key() put under
    // "a", and 1 is appended to the array. Open() keeps the returned pointer.
    Json* Put(Json value)
    {
        if (open.empty())
            return &(root = std::move(value));
        if (open.back()->is_array())
            return &open.back()->emplace_back(std::move(value));
        return &(*underKey = std::move(value));
    }
    bool Add(Json value)
    {
        Put(std::move(value));
        return true;
    }
    bool Open(Json container)
    {
        // The root counts as a level, so the 100th nested container opens and the 101st is
        // refused.
        if (open.size() == DeepestNesting) {
            fault = fmt::format("more than {} levels of nesting", DeepestNesting);
            return false;
        }
        open.push_back(Put(std::move(container)));
        return true;
    }
    bool Close()
    {
        open.pop_back();
        return true;
    }

    std::vector<Json*> open; // Only the last container grows, so the others stay where they are.
    Json* underKey = nullptr;
};

} // namespace

std::variant<Json, std::string> ParseAuthored(std::string_view text)
{
    StrictBuilder builder;
    // The two flags demand that nothing follows the value and let comments pass. A handler that
    // returns false ends the parsing at once.
    if (Json::sax_parse(text, &builder, Json::input_format_t::json, true, true))
        return std::move(builder.root);
    return builder.fault;
}

std::shared_ptr<const Json> OpenAuthored(const std::string& path)
{
    static std::unordered_map<std::string, std::weak_ptr<const Json>> open;
    const std::string file = Folders::Content() + "/" + path + ".json";
    // A first request creates an empty entry here. Its lock() gives null, as it does once the last
    // holder has let go, and the file is read.
    if (std::shared_ptr<const Json> present = open[file].lock())
        return present;
    std::variant<Json, std::string> read;
    try {
        read = ParseAuthored(Files::ReadText(file));
    } catch (const FileError& error) {
        read = std::string(error.what());
    }
    if (Json* const content = std::get_if<Json>(&read); content && content->is_object()) {
        auto opened = std::make_shared<const Json>(std::move(*content));
        open[file] = opened;
        return opened;
    }
    // Null here means that the text parsed but its outermost value is not an object.
    const std::string* const fault = std::get_if<std::string>(&read);
    ContentFaults::Report(path + ".json", fault ? *fault : "a content file is one object: {...}");
    return nullptr;
}

} // namespace Engine
