/*
 * Gathers source texts from C++ code and from content into one store. For code, a small scanner
 * cuts the text into tokens, stops behind the bracket of each call in question and collects the
 * literals of its arguments. For content, a walker goes through scene objects, their components
 * and the stored fields that the type descriptions list. Both hand over the place with the text
 * and leave the merging of repeats to the store.
 */
#include "assets/localization/authoring/SourceTexts.h"

#include "assets/localization/LocalizedStringFieldAttribute.h"
#include "engine/resources/DataAsset.h"
#include "engine/resources/Resources.h"
#include "engine/text/Text.h"
#include "engine/types/Types.h"
#include "engine/ui/TextLabel.h"
#include "runtime/json/JsonText.h"

#include <algorithm>
#include <fmt/format.h>

namespace KorvaneModules::Localization {

using Engine::Resources;
using Engine::TypeInfo;
using Engine::ValueKind;
using Engine::ValueType;

namespace {

/// Knows just enough of C++ to tell comments, literals, names and brackets apart.
class CodeReader {
public:
    // Holds only a view, so the code must outlive the reader. A copy is cheap and moves on
    // independently, which `FindInCode` relies on.
    explicit CodeReader(std::string_view code)
        : rest(code)
    {
    }

    /// Goes behind the bracket of the next call that takes a source text, and tells what is called. Empty at the end.
    std::string_view NextCall()
    {
        while (!rest.empty()) {
            const std::string_view token = NextToken();
            // The names are compared as whole tokens, and the bracket is taken with them, so the
            // reader then stands at the first argument.
            if ((token == "L::Get" || token == "L::_" || token == "L::Format" || token == "L::Source")
                && NextToken() == "(")
                return token;
        }
        return {};
    }

    /// The literals of the next argument, outside inner brackets: `a ? "x" : "y"` has two. Behind the last argument
    /// there are none.
    std::vector<std::string> LiteralsOfArgument()
    {
        std::vector<std::string> literals;
        bool followsLiteral = false;
        // The call's own opening bracket is already behind, so its closing one takes the depth to
        // -1. That sets the flag, and later calls return nothing. For `a ? "x" : "y", "menu")` the
        // first call gives "x" and "y" and stops at the comma, the second gives "menu", a third is
        // empty.
        for (int depth = 0; !rest.empty() && !isBehindCall;) {
            const std::string_view token = NextToken();
            depth += (token == "(" || token == "[" || token == "{") - (token == ")" || token == "]" || token == "}");
            isBehindCall = depth < 0;
            if (depth == 0 && token == ",")
                break;
            const bool isLiteral = depth == 0 && token.starts_with('"');
            // Literals that follow each other directly are one text in C++, so "ab" "cd" becomes
            // "abcd". Any token between them starts a new text. Reading the token as JSON resolves
            // its escapes.
            if (isLiteral)
                (followsLiteral ? literals.back() : literals.emplace_back()) += JsonText::Read(token).ToText();
            followsLiteral = isLiteral;
        }
        return literals;
    }

    size_t LengthLeft() const { return rest.size(); }

private:
    static bool IsOfName(char letter)
    {
        return Engine::Text::IsLetter(static_cast<unsigned char>(letter)) || letter == '_' || letter == ':';
    }

    std::string_view NextToken()
    {
        SkipBlanksAndComments();
        // The raw literal must be tried before names, or its R would be taken as one and the
        // quotation marks inside would open literals.
        if (rest.starts_with("R\"("))
            return TakeThrough(")\"");
        if (rest.starts_with('"'))
            return TakeLiteral();
        // A quotation mark as a character would otherwise seem to open a literal and swallow the
        // code behind it.
        if (rest.starts_with("'\"'") || rest.starts_with("'\\\"'"))
            return TakeThrough("\"'");
        // A run of name characters is one token, colons included, so `L::Get` stays whole.
        // Anything else is a token of one character, and the minimum of 1 keeps the reader moving.
        return Take(std::max<size_t>(std::ranges::find_if_not(rest, IsOfName) - rest.begin(), 1));
    }
    void SkipBlanksAndComments()
    {
        for (;;) {
            // With nothing but blanks left the search gives `npos`, and `Take` then uses up the
            // rest.
            Take(rest.find_first_not_of(" \t\r\n"));
            if (!rest.starts_with("//") && !rest.starts_with("/*"))
                return;
            TakeThrough(rest[1] == '/' ? "\n" : "*/");
        }
    }
    std::string_view TakeLiteral()
    {
        size_t end = 1;
        // A backslash takes the next character along, so an escaped quotation mark doesn't end the
        // literal: for "a\"b" the index goes 1, 2, 4, 5 and six characters are taken. The end of
        // the line stops an unclosed one.
        while (end < rest.size() && rest[end] != '"' && rest[end] != '\n')
            end += rest[end] == '\\' ? 2 : 1;
        return Take(end + 1);
    }
    std::string_view TakeThrough(std::string_view end)
    {
        // Without the end mark this asks for more than is left, which `Take` cuts to the rest.
        return Take(std::min(rest.find(end), rest.size()) + end.size());
    }
    std::string_view Take(size_t length)
    {
        const std::string_view taken = rest.substr(0, length);
        rest.remove_prefix(taken.size());
        return taken;
    }

    std::string_view rest;
    bool isBehindCall = false;
};

/// Walks all that one file of the content holds.
class ContentReader {
public:
    ContentReader(std::string file, SourceInfoStore& found)
        : file(std::move(file))
        , found(found)
    {
    }

    void Read(const Engine::AnyRef& asset)
    {
        if (const Ref<SceneObject> root = asset.As<SceneObject>())
            ReadObject(*root);
        else
            ReadRecord(asset.Type(), asset.Get());
    }

private:
    void ReadObject(const SceneObject& object)
    {
        for (const auto& component : object.Components()) {
            const auto* const label = dynamic_cast<const Engine::TextLabel*>(component.get());
            if (label && label->HasSourceText())
                Add(label->Text());
            // The cast to `void*` gives the start of the most derived object. The component's own
            // class describes the members, so their addresses must be reckoned from there and not
            // from a base.
            ReadRecord(component->Class().id, dynamic_cast<void*>(component.get()));
        }
        for (const auto& child : object.Children())
            ReadObject(*child);
    }

    void ReadRecord(Engine::TypeId type, void* record)
    {
        const TypeInfo* const info = Engine::Types::Find(type);
        // A type without a description has no members to walk and ends this branch.
        if (!info)
            return;
        info->ForEachStored(record, [this](const TypeInfo::Member& member, void* owner) {
            ReadValue(*member.type, member.address(owner), member.Attribute<LocalizedStringFieldAttribute>());
        });
    }

    void ReadValue(const ValueType& type, void* value, bool isSourceText)
    {
        if (type.kind == ValueKind::Text && isSourceText) {
            Add(*static_cast<const std::string*>(value));
        } else if (type.inner) {
            // Elements inherit the mark of their field, so a marked list of texts gives every text
            // in it. A record doesn't inherit it, because its members have attributes of their
            // own.
            for (size_t i = 0; i < type.count(value); ++i)
                ReadValue(type.inner(), type.at(value, i), isSourceText);
        } else if (type.kind == ValueKind::Record) {
            ReadRecord(type.id, value);
        } else if (type.kind == ValueKind::Reference) {
            if (const Engine::AnyRef target = type.reference(value); target && !IsOfAnotherFile(target))
                ReadRecord(target.Type(), target.Get());
        }
    }

    static bool IsOfAnotherFile(const Engine::AnyRef& target)
    {
        // Components are read with their scene object, and a data asset with a name counts as a
        // file of its own. Following either would note its texts under this file, too. A data
        // asset without a name is read as part of the file that refers to it.
        const Ref<Engine::DataAsset> data = target.As<Engine::DataAsset>();
        return target.As<Component>() || (data && !data->Name().empty());
    }

    void Add(const std::string& text)
    {
        if (!text.empty())
            found.AddSourceInfo({.Text = text, .Sources = {file}});
    }

    const std::string file;
    SourceInfoStore& found;
};

} // namespace

void SourceTexts::FindInCode(std::string_view code, const std::string& file, SourceInfoStore& found)
{
    CodeReader reader(code);
    for (std::string_view called = reader.NextCall(); !called.empty(); called = reader.NextCall()) {
        // Everything up to and including the opening bracket. The line is therefore that of the
        // bracket: two line breaks before it give 3.
        const std::string_view before = code.substr(0, code.size() - reader.LengthLeft());
        const std::string place = fmt::format("{}:{}", file, std::ranges::count(before, '\n') + 1);
        CodeReader arguments = reader; // The reader itself goes on to the calls inside them.
        // The order matters: the first call reads the text argument and leaves the copy at the
        // second, where the context may stand.
        const std::vector<std::string> texts = arguments.LiteralsOfArgument();
        const std::vector<std::string> contexts = arguments.LiteralsOfArgument();
        // Only `L::Get` takes its second argument as context. `L::Get(a ? "x" : "y", "menu")` adds
        // two texts, both with "menu".
        const std::string context = called == "L::Get" && !contexts.empty() ? contexts.front() : "";
        for (const std::string& text : texts) {
            if (!text.empty())
                found.AddSourceInfo({.Text = text, .Context = context, .Sources = {place}});
        }
    }
}

void SourceTexts::FindInContent(SourceInfoStore& found)
{
    for (const std::string& path : Resources::PathsBelow("")) {
        // The place is written as a file: the path ui/Shop becomes data/ui/Shop.json.
        if (!path.starts_with("Samples/"))
            ContentReader("data/" + path + ".json", found).Read(Resources::LoadAny(path));
    }
}

} // namespace KorvaneModules::Localization
