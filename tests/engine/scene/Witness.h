/*
 * Provides components that write their callbacks into one shared string, and the fixture that
 * makes and reads them. A test gets a witness from `Make`, lets the host step and compares
 * `Calls()`. The string is static, so it shows the order across objects, but it also outlives a
 * test; the fixture therefore clears it at the start.
 */
#pragma once

#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/testing/TestHost.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <functional>
#include <gtest/gtest.h>
#include <optional>
#include <string>
#include <utility>
#include <vector>

/// Something that can be asked for without knowing the class.
struct IWitness {
    virtual ~IWitness() = default;
    virtual const std::string& Label() const = 0;
};

/// Writes down each callback as a letter and its label.
class WitnessBase : public Engine::Component, public IWitness {
public:
    std::string label;
    // Stored like the label, so copies of a template carry it. The two hooks below aren't
    // described as stored.
    bool switchesOffInCreated = false;

    // Both hooks run after the letter is written, so what they set off comes later in the text.
    std::function<void()> onUpdate;
    std::function<void()> onDestroyed;

    inline static std::string calls;

    const std::string& Label() const override { return label; }
    void Created() override
    {
        Note("c");
        if (switchesOffInCreated)
            GetSceneObject().SetActive(false);
    }
    void Enabled() override { Note("e"); }
    void Start() override { Note("s"); }
    void Update() override
    {
        Note("u");
        if (onUpdate)
            onUpdate();
    }
    void Disabled() override { Note("d"); }
    void Destroyed() override
    {
        Note("x");
        if (onDestroyed)
            onDestroyed();
    }
    void Paused(bool paused) override { Note("p", paused ? "1" : "0"); }
    void Quit() override { Note("q"); }

    static void Describe(Engine::TypeDescription<WitnessBase>& type)
    {
        type.Is<Engine::Component, IWitness>()
            .Stored<&WitnessBase::label>("label")
            .Stored<&WitnessBase::switchesOffInCreated>("switchesOffInCreated");
    }

protected:
    // The blank ends an entry, so expectations end in one too. A paused a gives "pa1 ", and a
    // created without a label gives "c ".
    void Note(const char* letter, const char* more = "") { calls += letter + label + more + " "; }
};

// Stores members of different shapes: a handle, a list, an optional and a reference to an asset.
// `message` is left out of the description and holds what was heard last.
class Witness final : public WitnessBase {
public:
    Engine::Handle<Witness> partner;
    std::vector<Engine::Handle<Engine::SceneObject>> group;
    std::optional<Engine::Handle<IWitness>> friendOfMine;
    Engine::Ref<std::string> asset;
    std::string message;

    // Overridden here and not in the base, so an `EarlyWitness` leaves no l.
    void LateUpdate() override { Note("l"); }
    void Hear(std::string text) { message = std::move(text); }

    static void Describe(Engine::TypeDescription<Witness>& type)
    {
        type.Is<WitnessBase>()
            .Stored<&Witness::partner>("partner")
            .Stored<&Witness::group>("group")
            .Stored<&Witness::friendOfMine>("friendOfMine")
            .Stored<&Witness::asset>("asset")
            .Message<&Witness::Hear>("hear");
    }
};

class EarlyWitness final : public WitnessBase {
public:
    static void Describe(Engine::TypeDescription<EarlyWitness>& type) { type.Is<WitnessBase>().ExecutionOrder(-5); }
};

class Needy final : public Engine::Component {
public:
    static void Describe(Engine::TypeDescription<Needy>& type)
    {
        type.Is<Engine::Component>().Requires<Witness, EarlyWitness>();
    }
};

struct SceneFixture : testing::Test {
    SceneFixture()
    {
        // Registered types outlive the fixture, which GoogleTest makes anew for each test, so they
        // are added once per process.
        if (!Engine::Types::Find(typeid(Witness))) {
            Engine::Types::AddModule("com.vudaradidave.scene-tests").Add<WitnessBase, Witness, EarlyWitness, Needy>();
        }
        WitnessBase::calls.clear();
    }

    static Witness& Make(const std::string& label)
    {
        // Labelled before its first callback.
        Engine::SceneObject& object = Engine::Scene::Create(label);
        object.SetActive(false);
        auto& witness = object.AddComponent<Witness>();
        witness.label = label;
        object.SetActive(true);
        return witness;
    }
    /// Since the last question.
    static std::string Calls() { return std::exchange(WitnessBase::calls, {}); }

    // Constructed before the constructor's body runs, so the types are registered with the host
    // already there.
    Engine::TestHost host;
};
