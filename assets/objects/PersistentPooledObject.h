#pragma once

#include "engine/math/Quaternion.h"
#include "foundation/EngineNames.h"

namespace KorvaneModules::PersistentObjectPooling {

/// Implemented by components of pooled templates that must clear their own state before they are used again.
class IPersistentObjectReset {
public:
    virtual ~IPersistentObjectReset() = default;
    virtual void Reset() = 0;
};

/// One copy in a pool.
class IPersistentObject {
public:
    virtual ~IPersistentObject() = default;

    virtual Handle<SceneObject> Instance() const = 0;
    virtual bool BlockUsage() const = 0;
    virtual void SetBlockUsage(bool value) = 0;
    /// Remembers how the copy looks now.
    virtual void Initialize(SceneObject& instance) = 0;
    /// Idle, and allowed to be used.
    virtual bool IsReady() const = 0;
    /// As it was at first, detached, its body still.
    virtual void Reset() = 0;
    /// Each question that ends with no counts as one more session without use.
    virtual bool CanBeRemoved() = 0;
};

class IPersistentObjectFactory {
public:
    virtual ~IPersistentObjectFactory() = default;
    virtual Ref<IPersistentObject> Create(bool keepThroughoutGameSession) = 0;
};

class PersistentPooledObject final : public IPersistentObject {
public:
    PersistentPooledObject(int removedIfUnusedForSessionsAmount, bool keepThroughoutGameSession);

    Handle<SceneObject> Instance() const override { return instance; }
    bool BlockUsage() const override { return blockUsage; }
    void SetBlockUsage(bool value) override { blockUsage = value; }
    void Initialize(SceneObject& newInstance) override;
    bool IsReady() const override;
    void Reset() override;
    bool CanBeRemoved() override;

private:
    int removedIfUnusedForSessionsAmount;
    bool keepThroughoutGameSession;
    int unusedForAmountOfSessions = 0;
    bool blockUsage = false;
    Handle<SceneObject> instance;
    Vector3 scale;
    Engine::Quaternion rotation;
    Handle<IPersistentObjectReset> customReset;
};

class PersistentPooledObjectFactory final : public IPersistentObjectFactory {
public:
    explicit PersistentPooledObjectFactory(int removedIfUnusedForSessionsAmount)
        : removedIfUnusedForSessionsAmount(removedIfUnusedForSessionsAmount)
    {
    }
    Ref<IPersistentObject> Create(bool keepThroughoutGameSession) override
    {
        return MakeRef<PersistentPooledObject>(removedIfUnusedForSessionsAmount, keepThroughoutGameSession);
    }

private:
    int removedIfUnusedForSessionsAmount;
};

} // namespace KorvaneModules::PersistentObjectPooling
