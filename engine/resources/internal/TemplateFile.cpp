/*
 * Builds the object tree of a template from its JSON, including templates inside it. `BuildObject`
 * works recursively: it first puts another template's parts on the object, then lays the object's
 * own values, components and children over them. Fields of components aren't read on the way but
 * queued in `pending`, since they may refer to objects that don't exist yet; `Build` reads them
 * when the tree stands. Each file that takes part has its own `TemplateSource`, so that its
 * references start at its own root and its faults carry its own name.
 */
#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"
#include "engine/resources/ContentCheck.h"
#include "engine/resources/Resources.h"
#include "engine/resources/internal/AssetKinds.h"
#include "engine/resources/internal/AssetOrigin.h"
#include "engine/resources/internal/ContentFaults.h"
#include "engine/resources/internal/ProjectTables.h"
#include "engine/resources/internal/RectText.h"
#include "engine/resources/internal/TemplateOpenings.h"
#include "engine/resources/internal/TemplatePaths.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <array>
#include <deque>
#include <fmt/format.h>
#include <nlohmann/json.hpp>
#include <unordered_set>

namespace Engine {

namespace {

using Json = nlohmann::ordered_json;

constexpr std::array<std::string_view, 13> ObjectKeys = {"name", "template", "active", "layer", "tag", "position",
    "rotation", "scale", "rect", "components", "set", "children", "changes"};
// Allowed beside the keys of an object only at "#", because the outermost object shares its braces
// with the file.
constexpr std::array<std::string_view, 3> FileKeys = {"kind", "settings", "content"};
// Counts the files in `opened`, the outermost one included.
constexpr size_t DeepestTemplates = 16;

/// How faults name an object: "#Frame/Close".
std::string Below(const std::string& at, const std::string& path)
{
    return at == "#" ? at + path : at + "/" + path;
}

/// A file whose objects are part of the template: the template's own, or that of a template inside it.
class TemplateSource final : public AuthoredFile {
public:
    TemplateSource(std::string path, const Json& content, SceneObject& root)
        : AuthoredFile(std::move(path), content)
        , root(root)
    {
    }

    // Must set `current` before the fields are read: `ReadHandle` starts from it for references
    // such as "#./Close". "type" and "enabled" are passed over because `AddComponents` deals with
    // them.
    void ReadComponent(Component& component, const Json& fields, std::string_view object, const std::string& field)
    {
        current = &component.GetSceneObject();
        // The cast to void gives the address of the whole object, whatever base the reference is
        // to, and so fits the class that `Class` describes.
        ReadMembers(component.Class(), dynamic_cast<void*>(&component), fields, {object, field}, {"type", "enabled"});
    }
    void CheckComponent(Component& component, std::string_view object) const
    {
        const TypeInfo& info = component.Class();
        ReportUnset(info, dynamic_cast<void*>(&component), {object, info.name});
        if (const auto* const checked = dynamic_cast<const IChecksItself*>(&component)) {
            for (const std::string& fault : checked->Faults())
                Report(object, info.name, fault);
        }

        // A need that is declared on a base class holds for the classes derived from it too.
        std::vector<TypeId> classes = info.AllBases();
        classes.push_back(info.id);
        const auto& present = component.GetSceneObject().Components();
        for (const TypeId one : classes) {
            const TypeInfo* const described = Types::Find(one);
            const NeedsBeside* const need = described ? described->Attribute<NeedsBeside>() : nullptr;
            if (need && std::none_of(present.begin(), present.end(), [need](const auto& other) {
                    return other->Class().IsA(need->component);
                }))
                Report(object, info.name, fmt::format("needs a {} beside it", SimpleTypeName(need->component)));
        }
    }

protected:
    bool ReadHandle(const ValueType& type, void* value, const Json& text, const Place& place) const override
    {
        if (text.is_null())
            return type.setHandle(value, nullptr);
        // Anything but a text becomes an empty one here, and is refused by the next check.
        const std::string reference = text.is_string() ? text.get<std::string>() : "";
        if (!reference.starts_with('#'))
            return Refuse(place, "needs an object of this template: \"#Path/Below/Root\", or \"#.\" for its own");
        std::string_view path = std::string_view(reference).substr(1);
        const bool isFromHere = path == "." || path.starts_with("./");
        // "#./Close" leaves "Close". "#." has only its dot to lose and leaves an empty path, which
        // is why the count is limited.
        if (isFromHere)
            path.remove_prefix(std::min<size_t>(path.size(), 2));
        const std::vector<SceneObject*> objects = ObjectsAt(isFromHere ? *current : root, path);
        if (objects.size() != 1)
            return Refuse(place, FaultOf(objects, reference));
        // The field may want the object itself; if it doesn't take it, a component of the object
        // is looked for.
        if (type.setHandle(value, objects.front()))
            return true;
        return PickComponent(type, value, *objects.front(), reference, place);
    }

private:
    // Succeeds only when exactly one component fits, since choosing among several would depend on
    // their order. With an operation given, a component must also know it: of a button and a door
    // on one object, "Open" picks the door if only that has such an operation.
    bool PickComponent(const ValueType& type, void* value, const SceneObject& object, const std::string& reference,
        const Place& place) const
    {
        // What is called by name is the component that knows the operation.
        std::string operation;
        if (type.target == typeid(Component) && place.around && place.around->contains("operation"))
            operation =
                place.around->value("operation", Json()).is_string() ? place.around->value("operation", "") : "";

        std::vector<Component*> fitting;
        for (const auto& component : object.Components()) {
            if (component->Class().IsA(type.target)
                && (operation.empty() || component->Class().FindOperation(operation)))
                fitting.push_back(component.get());
        }
        if (fitting.size() == 1 && type.setHandle(value, fitting.front())) {
            if (!operation.empty())
                CheckArgument(*fitting.front()->Class().FindOperation(operation), place);
            return true;
        }
        const std::string wanted = operation.empty() ? TypeName(type.target) : "operation " + operation;
        return Refuse(place, fmt::format("\"{}\" has {} {}", reference, fitting.empty() ? "no" : "several", wanted));
    }

    /// The constant is turned into what the operation takes when it is called; here it is only tried.
    void CheckArgument(const TypeInfo::Operation& operation, const Place& place) const
    {
        // "Button.click.target" becomes "Button.click.argument". Without a dot, `rfind` gives
        // `npos`, adding 1 makes it 0, and just "argument" is left.
        const std::string field = place.field.substr(0, place.field.rfind('.') + 1) + "argument";
        // `around` isn't null here: this is called only with an operation, and that was read from
        // it.
        const auto written = place.around->find("argument");
        const bool isText = written != place.around->end() && written->is_string();
        if (!operation.argument) {
            if (isText && !written->empty())
                Report(place.object, field, fmt::format("{} takes none", operation.name));
            return;
        }
        // A constant that is missing, or no text, is tried as an empty text.
        Json constant = isText ? *written : Json("");
        const ValueKind kind = operation.argument->kind;
        // Constants are written as texts: "5" must become the number 5 before a number can be read
        // from it, while the kinds named here take the text as it is. The last argument makes
        // `parse` return a discarded value for bad text instead of throwing.
        if (kind != ValueKind::Text && kind != ValueKind::Enumeration && kind != ValueKind::Reference)
            constant = Json::parse(constant.get_ref<const std::string&>(), nullptr, false);
        // Read into a value that is thrown away; what counts is the faults that reading reports.
        const std::shared_ptr<void> tried = operation.argument->create();
        Read(*operation.argument, tried.get(), constant, place.object, field);
    }

    SceneObject& root;
    /// Whose component is being read.
    SceneObject* current = nullptr;
};

/// Builds a template in two passes: first all objects and components, then the fields, which may refer to any of them.
class TemplateBuilder {
public:
    Ref<SceneObject> Build(const AuthoredFile& file)
    {
        const Ref<SceneObject> root = Scene::CreateTemplate(file.Name());
        BuildFrom(file.Path(), file.Content(), file.Origin(), *root);
        // All objects and components exist by now, but their fields are still to be read.
        file.ShowEarly(root);
        for (const Fields& fields : pending) {
            // The handle gives null for a component that is gone by now; its fields are skipped.
            if (Component* const component = fields.component.Get())
                fields.source->ReadComponent(*component, *fields.text, fields.object, fields.field);
        }
        // Must follow the loop above, as it judges the values that the fields have in the end.
        if (ContentFaults::IsChecking())
            CheckReferences();
        return root;
    }

private:
    // What one text says about one component, kept for the second pass. Source and text are plain
    // pointers, so what they point to has to live until `Build` is done.
    struct Fields {
        TemplateSource* source;
        Handle<Component> component;
        const Json* text;
        std::string object;
        std::string field;
    };

    void BuildFrom(const std::string& path, const Json& content, AssetOrigin* origin, SceneObject& object)
    {
        TemplateSource& source = sources.emplace_back(path, content, object);
        source.SetOrigin(origin);
        // The path stays in the list just while its content is built, so a template may be used
        // twice side by side, but not inside itself.
        opened.push_back(path);
        BuildObject(source, content, object, "#");
        openings.Declare(source, object);
        opened.pop_back();
    }

    /// Gives an object what its text says. On an object that has parts already, from another template, they are
    /// changed.
    void BuildObject(TemplateSource& source, const Json& text, SceneObject& object, const std::string& at)
    {
        if (!text.is_object()) {
            source.Report(at, "", "an object is written {...}");
            return;
        }
        for (const auto& [key, value] : text.items()) {
            if (std::ranges::count(ObjectKeys, key) == 0 && (at != "#" || std::ranges::count(FileKeys, key) == 0))
                source.Report(at, key, "an object has no such field");
        }
        // What `part` returns for a missing key, so that a key with null counts as left out. It
        // lives out here because references to it are handed around.
        const Json none;
        const auto part = [&](std::string_view key) -> const Json& {
            const auto found = text.find(key);
            return found == text.end() ? none : *found;
        };
        // Must come first: what follows in this text then overrides what the other template has
        // set.
        if (const Json& other = part("template"); !other.is_null())
            BuildOther(source, other, object, at);
        if (std::string name; Read(source, text, "name", at, name))
            object.SetName(std::move(name));
        if (std::string tag; Read(source, text, "tag", at, tag))
            SetTag(source, std::move(tag), object, at);
        if (bool active = true; Read(source, text, "active", at, active))
            object.SetActive(active);
        if (const Json& layer = part("layer"); !layer.is_null())
            SetLayer(source, layer, object, at);
        Place(source, text, object, at);
        if (const Json& rect = part("rect"); !rect.is_null())
            PlaceRect(source, rect, object, at);
        if (const Json& components = part("components"); IsList(source, components, at, "components"))
            AddComponents(source, components, object, at);
        if (const Json& values = part("set"); !values.is_null()) {
            // The text is moved into `made` because the queue keeps pointers into it, and the list
            // of changes is gone after the loop.
            for (TemplateOpenings::Change& change : openings.ChangesFor(source, values, object, at))
                BuildObject(source, made.emplace_back(std::move(change.text)), *change.object, at);
        }
        if (const Json& children = part("children"); IsList(source, children, at, "children")) {
            for (const Json& child : children)
                AddChild(source, child, openings.PlaceForChildren(object), at);
        }
        // Comes last, so that the paths can also lead to the children added just above.
        if (const Json& changes = part("changes"); !changes.is_null())
            Change(source, changes, object, at);
    }

    template <class T>
    static bool Read(const TemplateSource& source, const Json& text, const char* key, const std::string& at, T& value)
    {
        // False for a key that is missing or can't be read. The callers then leave the object as
        // it is, with the values that another template may have given it.
        const auto found = text.find(key);
        return found != text.end() && source.AuthoredFile::Read(ValueTypeOf<T>(), &value, *found, at, key);
    }
    static bool IsList(const TemplateSource& source, const Json& text, const std::string& at, const char* key)
    {
        if (!text.is_null() && !text.is_array())
            source.Report(at, key, "needs a list: [...]");
        return text.is_array();
    }

    /// Puts the parts of another template on this object.
    void BuildOther(TemplateSource& source, const Json& text, SceneObject& object, const std::string& at)
    {
        const std::string reference = text.is_string() ? text.get<std::string>() : "";
        // "@Screens/Shop" gives "Screens/Shop". The limit is for an empty text, where `substr`
        // from 1 would throw.
        const std::string path = reference.substr(std::min<size_t>(reference.size(), 1));
        if (!reference.starts_with('@') || !Resources::IsSafePath(path)) {
            source.Report(at, "template", "needs a file: \"@Folder/Name\"");
            return;
        }
        // If A holds B and B names A, the list is [A, B] at this point, and the circle is found
        // before it is followed.
        if (std::find(opened.begin(), opened.end(), path) != opened.end()) {
            source.Report(at, "template", fmt::format("\"{}\" would hold itself", reference));
            return;
        }
        if (opened.size() == DeepestTemplates) {
            source.Report(at, "template", "too many templates lie inside each other");
            return;
        }
        // The bundle that the source came from goes before the project's own files.
        const std::shared_ptr<const Json> bundled = source.Origin() ? source.Origin()->OpenByPath(path) : nullptr;
        if (!bundled && !Resources::Exists(path)) {
            source.Report(at, "template", fmt::format("there is no \"{}\"", reference));
            return;
        }
        const std::shared_ptr<const Json> content = bundled ? bundled : OpenAuthored(path);
        if (!content)
            return;
        if (const auto kind = content->find("kind"); kind == content->end() || *kind != "template") {
            source.Report(at, "template", fmt::format("\"{}\" is no template", reference));
            return;
        }
        // Keeps the parsed text alive for the queue, which points into it until the second pass.
        contents.push_back(content);
        if (at != "#") // A file that begins with another one keeps its own name.
            object.SetName(path.substr(path.rfind('/') + 1));
        // A template from the project's files gets no origin, so those inside it aren't looked for
        // in the bundle either.
        BuildFrom(path, *content, bundled ? source.Origin() : nullptr, object);
    }

    static void SetTag(const TemplateSource& source, std::string tag, SceneObject& object, const std::string& at)
    {
        const Ref<ProjectTables> tables = Resources::LoadAny(ProjectTables::Path).As<ProjectTables>();
        // An unknown tag is reported but set all the same. Without a table there is nothing to
        // compare with, and no report.
        if (tables && !tag.empty() && std::find(tables->tags.begin(), tables->tags.end(), tag) == tables->tags.end())
            source.Report(at, "tag", fmt::format("\"{}\" is not among the tags of {}.json", tag, ProjectTables::Path));
        object.SetTag(std::move(tag));
    }

    static void SetLayer(const TemplateSource& source, const Json& text, SceneObject& object, const std::string& at)
    {
        // The limit comes before the cast: 4294967296 would otherwise turn into layer 0. Negative
        // numbers and fractions aren't unsigned and end up as -1.
        const int layer = text.is_string() ? Layers::ByName(text.get_ref<const std::string&>())
            : text.is_number_unsigned()    ? static_cast<int>(std::min<uint64_t>(text.get<uint64_t>(), 99))
                                           : -1;
        if (layer < 0 || layer >= SceneObject::LayerCount)
            source.Report(at, "layer", fmt::format("{} is no layer", text.dump()));
        else
            object.SetLayerOfSubtree(layer);
    }

    static void Place(const TemplateSource& source, const Json& text, SceneObject& object, const std::string& at)
    {
        Transform& transform = object.GetTransform();
        if (Vector3 position; Read(source, text, "position", at, position))
            transform.SetLocalPosition(position);
        if (Quaternion rotation; Read(source, text, "rotation", at, rotation))
            transform.SetLocalRotation(rotation);
        // One number scales all axes alike: 2 means (2, 2, 2). Anything else is read as a vector.
        if (const auto scale = text.find("scale"); scale != text.end() && scale->is_number()) {
            const float factor = scale->get<float>();
            transform.SetLocalScale({factor, factor, factor});
        } else if (Vector3 parts; Read(source, text, "scale", at, parts)) {
            transform.SetLocalScale(parts);
        }
    }

    void PlaceRect(TemplateSource& source, const Json& text, SceneObject& object, const std::string& at)
    {
        const TypeInfo* const info = Types::Find("Engine.UiRect");
        if (!info) {
            source.Report(at, "rect", "the class UiRect is not registered");
            return;
        }
        RectText rect = ReadRectText(source, text, at);
        Transform& transform = object.GetTransform();
        // The fields of the rectangle have a position in the plane only, so depth goes straight to
        // the transform. Its x and y stay as they are.
        if (rect.z) {
            const Vector3 position = transform.LocalPosition();
            transform.SetLocalPosition({position.x, position.y, *rect.z});
        }
        // An object that has a `UiRect` as its transform already, perhaps from another template,
        // keeps it; a second one isn't added.
        Component& component = transform.Class().IsA(info->id) ? transform : object.AddComponent(*info);
        pending.push_back({&source, component, &made.emplace_back(std::move(rect.fields)), at, "rect"});
    }

    void AddComponents(TemplateSource& source, const Json& list, SceneObject& object, const std::string& at)
    {
        // Components that entries of this list have used. When a template brought one component of
        // a class and the list names that class twice, the first entry changes the existing one
        // and the second adds another.
        std::vector<const Component*> taken;
        for (const Json& entry : list) {
            // An entry is a bare name or an object with "type"; both lead to the same check below.
            const Json* const type = entry.is_object() && entry.contains("type") ? &entry["type"] : &entry;
            const TypeInfo* const info =
                type->is_string() ? Types::FindForContent(type->get_ref<const std::string&>()) : nullptr;
            if (!info || !info->IsA(typeid(Component)) || !info->create) {
                source.Report(at, "components",
                    type->is_string() ? fmt::format("{} is no component", type->dump())
                                      : "needs the name of a class, or {\"type\": name, ...}");
                continue;
            }
            // One component that can't be made is reported, and the rest of the list still gets
            // its turn.
            try {
                Component& component = FindOrAdd(*info, object, taken);
                taken.push_back(&component);
                if (bool enabled = true; entry.is_object() && Read(source, entry, "enabled", at, enabled))
                    component.SetEnabled(enabled);
                // Static, because the queue keeps a pointer to it. A component without fields is
                // queued too, as `CheckReferences` finds components through the queue.
                static const Json noFields = Json::object();
                pending.push_back({&source, component, entry.is_object() ? &entry : &noFields, at, info->name});
            } catch (const std::exception& error) { // A constructor that fails, a companion that nobody registered.
                source.Report(at, info->name, error.what());
            }
        }
    }

    /// A component that came from another template or as a companion is not there twice.
    static Component& FindOrAdd(const TypeInfo& info, SceneObject& object, const std::vector<const Component*>& taken)
    {
        for (const auto& component : object.Components()) {
            // Compares the exact class: a component of a derived class isn't taken for one of its
            // base.
            if (&component->Class() == &info && std::find(taken.begin(), taken.end(), component.get()) == taken.end())
                return *component;
        }
        return object.AddComponent(info);
    }

    void AddChild(TemplateSource& source, const Json& text, SceneObject& parent, const std::string& at)
    {
        // The name is needed before the text is built, for the new object and for the place that
        // faults name. A child from another template is called after that file unless its text has
        // a name.
        std::string name = "Object";
        if (text.is_object() && text.contains("name") && text["name"].is_string())
            name = text["name"].get<std::string>();
        SceneObject& child = Scene::CreateInTemplate(name, parent);
        // Set before the child is built, so that a layer of its own can replace it.
        child.SetLayer(parent.Layer());
        BuildObject(source, text, child, Below(at, name));
    }

    void Change(TemplateSource& source, const Json& changes, SceneObject& object, const std::string& at)
    {
        if (!changes.is_object()) {
            source.Report(at, "changes", "needs objects by path: {\"Path/Below\": {...}}");
            return;
        }
        for (const auto& [path, text] : changes.items()) {
            const std::vector<SceneObject*> objects = ObjectsAt(object, path);
            // A path that leads to no object, or to several, is reported and nothing is changed.
            // Otherwise the text is treated like that of any object, and so may bring new
            // components, children and further changes.
            if (objects.size() == 1)
                BuildObject(source, text, *objects.front(), Below(at, path));
            else
                source.Report(at, "changes", FaultOf(objects, path));
        }
    }

    /// Once for each component, in the name of the file that brought it.
    void CheckReferences()
    {
        std::unordered_set<uint32_t> done;
        for (const Fields& fields : pending) {
            // A component can be queued several times, by its own template and by texts that
            // change it. The first entry is that of the file that brought it, because inner
            // templates are built before the texts around them.
            if (Component* const component = fields.component.Get();
                component && done.insert(component->UniqueId()).second)
                fields.source->CheckComponent(*component, fields.object);
        }
    }

    TemplateOpenings openings;
    // A deque, because adding at its end leaves the elements where they are, and the queue holds
    // pointers to them. A vector would move them as it grows.
    std::deque<TemplateSource> sources;
    std::vector<std::shared_ptr<const Json>> contents;
    // Texts that were put together here rather than read from a file; a deque for the same reason
    // as `sources`.
    std::deque<Json> made;
    /// Templates that are being put together, the outermost first.
    std::vector<std::string> opened;
    // Read in this order, which decides who wins: if a template gives a field 5 and the text that
    // uses it gives 8, the 8 is read later and stays.
    std::vector<Fields> pending;
};

} // namespace

AnyRef LoadTemplate(const AuthoredFile& file)
{
    // The builder, with its sources and texts, lives only for this statement, so nothing in the
    // finished template may point into them.
    return TemplateBuilder().Build(file);
}

} // namespace Engine
