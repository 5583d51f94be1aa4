#pragma once

#include "engine/animation/CodeTrack.h"
#include "foundation/EngineNames.h"

namespace Client {

class TweenTarget;

/// Lets the counter of a `TweenTarget` count while its clips last.
class TweenTrack final : public Engine::CodeTrack {
public:
    static void Describe(TypeDescription<TweenTrack>& type);

protected:
    Engine::TypeId BoundType() const override;
    Engine::TypeId ClipType() const override;
};

class TweenAsset final : public Engine::CodeClip {
public:
    std::unique_ptr<Engine::ClipBehaviour> CreateBehaviour() const override;

    static void Describe(TypeDescription<TweenAsset>& type);
};

class TweenBehaviour final : public Engine::ClipBehaviour {
public:
    void ProcessFrame(const Engine::ClipFrame& frame) override;
    /// However it ends, the counter shows its final value.
    void Paused() override;

private:
    Handle<TweenTarget> target;
};

} // namespace Client
