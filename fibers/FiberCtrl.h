#pragma once

#include "engine/core/CallStack.h"
#include "engine/core/OrderedMap.h"
#include "engine/scene/Component.h"
#include "fibers/Fiber.h"

#include <exception>
#include <memory>
#include <stdexcept>
#include <string>

/// Steps all fibers that run by themselves, once a frame and before everything else: first those of the `Update`
/// bucket, then the shared pool. Comes into being with its first use and lives as long as the scene.
///
/// An error in a fiber ends that fiber and this frame's walk: those after it, and after an error in the `Update`
/// bucket the pool too, go on in the next frame.
class FiberCtrl final : public Engine::Component {
public:
    class FiberPool;

    /// What becomes of an error that a fiber didn't catch. The error itself is nested in it.
    class FiberUnhandledException final : public std::runtime_error, public std::nested_exception {
    public:
        /// The error is the one that is being handled.
        FiberUnhandledException(const Engine::CallStack& startFiberStack, const std::string& additionalInfo);
    };

    FiberCtrl();
    ~FiberCtrl() override;

    static FiberCtrl& instance();
    static FiberPool& Pool();
    /// `Update` fibers do it themselves when they start. A fiber that is there already stays where it is.
    static void AddFiber(Fibers::Fiber& fiber, Fibers::FiberBucket bucket);
    /// Ends all fibers of the buckets; the pool runs on.
    void Terminate();
    static void TerminateAll();
    /// A frame's work once more. Fibers that are in the middle of a step are left out.
    static void ForceUpdate();

    std::string ToString() const;
    std::string ToShortString() const;
    static std::string ToStringStatic();
    static std::string ToShortStringStatic();
    void WriteLogBucket(Fibers::FiberBucket bucket) const;
    void WriteLog() const;
    static void WriteLogStatic();
    static void WriteBucketString(std::string& builder, Fibers::FiberBucket bucket, const Fibers::FiberList& list);

    void Update() override;
    void Destroyed() override;

    static void Describe(Engine::TypeDescription<FiberCtrl>& type);

private:
    void StepBucket(Fibers::FiberBucket bucket);

    std::unique_ptr<FiberPool> pool;
    Engine::OrderedMap<Fibers::FiberBucket, std::unique_ptr<Fibers::FiberList>> fibers;
};
