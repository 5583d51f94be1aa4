/*
 * Holds the fibers that run by themselves in one list per bucket and steps them from the
 * component's `Update`. The static functions go through `instance()`, which creates the controller
 * when there is none. `AddFiber` makes a bucket's list with its first fiber; `Update` walks the
 * `Update` bucket and then the pool. Lists under other buckets are ended and printed here, but not
 * stepped.
 */
#include "fibers/FiberCtrl.h"

#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"
#include "fibers/FiberPool.h"
#include "fibers/LogCategory.h"
#include "fibers/internal/FiberList.h"
#include "foundation/logging/Log.h"

#include <limits>

using Fibers::Fiber;
using Fibers::FiberBucket;
using Fibers::FiberList;

namespace {

/// Dies with the scene; a later scene gets its own.
Engine::Handle<FiberCtrl> current;

// A value outside the enum is written as its number, so 7 gives "7".
std::string BucketName(FiberBucket bucket)
{
    switch (bucket) {
    case FiberBucket::Manual:
        return "Manual";
    case FiberBucket::Update:
        return "Update";
    case FiberBucket::Pool:
        return "Pool";
    }
    return std::to_string(static_cast<int32_t>(bucket));
}

} // namespace

// The `std::nested_exception` base takes the current exception as it is constructed, so this has
// to be created inside a catch block; elsewhere it nests nothing. An empty stack or info leaves
// its part of the text out.
FiberCtrl::FiberUnhandledException::FiberUnhandledException(
    const Engine::CallStack& startFiberStack, const std::string& additionalInfo)
    : std::runtime_error("\n" + (startFiberStack ? startFiberStack.Text() : "")
          + (additionalInfo.empty() ? "" : "\n ---FIBER INFO--- \n " + additionalInfo))
{
}

FiberCtrl::FiberCtrl()
    : pool(std::make_unique<FiberPool>())
{
}

// Defined here because the header only declares `FiberPool` and `FiberList`, and `unique_ptr`
// needs the full types to delete them.
FiberCtrl::~FiberCtrl() = default;

void FiberCtrl::Describe(Engine::TypeDescription<FiberCtrl>& type)
{
    type.Is<Engine::Component>().ExecutionOrder(std::numeric_limits<int32_t>::min());
}

// Even a call that only ends or prints fibers creates the controller if there is none yet.
FiberCtrl& FiberCtrl::instance()
{
    if (!current.Get()) { // Until its memory goes it serves what others do as they die.
        Engine::SceneObject& object = Engine::Scene::Create("FiberCtrl");
        object.KeepAcrossScenes();
        current = object.AddComponent<FiberCtrl>();
    }
    return *current;
}

FiberCtrl::FiberPool& FiberCtrl::Pool()
{
    return *instance().pool;
}

void FiberCtrl::AddFiber(Fiber& fiber, FiberBucket bucket)
{
    // The lookup inserts an empty pointer for a new bucket; the reference lets the list be put
    // right there.
    std::unique_ptr<FiberList>& list = instance().fibers[bucket];
    if (!list)
        list = std::make_unique<FiberList>();
    list->Add(fiber);
}

void FiberCtrl::Update()
{
    StepBucket(FiberBucket::Update);
    // Routines given to the pool during the walk above are already on its list when its own walk
    // starts.
    pool->Step();
}

void FiberCtrl::StepBucket(FiberBucket bucket)
{
    // A bucket that never had a fiber has no list. The callback is empty because these fibers
    // belong to others, while the pool uses its own to get fibers back.
    if (const std::unique_ptr<FiberList>* const list = fibers.Find(bucket))
        (*list)->Step([](Fiber&) { });
}

void FiberCtrl::Terminate()
{
    for (const auto& [bucket, list] : fibers)
        list->Terminate();
}

void FiberCtrl::TerminateAll()
{
    instance().Terminate();
}

void FiberCtrl::ForceUpdate()
{
    instance().Update();
}

// Unlike `Terminate` alone, this ends the pool's fibers too. It happens while the lists and the
// pool still exist, as exit handlers may use them.
void FiberCtrl::Destroyed()
{
    Terminate();
    pool->Terminate();
}

std::string FiberCtrl::ToString() const
{
    std::string text = "FiberCtrl:\n" + pool->ToString();
    for (const auto& [bucket, list] : fibers) {
        WriteBucketString(text, bucket, *list);
        text += "\n";
    }
    return text;
}

// The heading is written even for an empty list, such as "Update Bucket: ".
void FiberCtrl::WriteBucketString(std::string& builder, FiberBucket bucket, const FiberList& list)
{
    builder += BucketName(bucket) + " Bucket: ";
    list.ForEach([&builder](const Fiber& fiber) { builder += "\n" + fiber.ToString(); });
    builder += "\n";
}

// The pool is left out here, whereas `ToString` begins with it.
std::string FiberCtrl::ToShortString() const
{
    std::string text;
    for (const auto& [bucket, list] : fibers) {
        text += BucketName(bucket) + ":";
        list->ForEach([&text](const Fiber& fiber) { text += fiber.ToShortString(); });
    }
    return text;
}

std::string FiberCtrl::ToStringStatic()
{
    return instance().ToString();
}

std::string FiberCtrl::ToShortStringStatic()
{
    return instance().ToShortString();
}

// Writes nothing, not even the heading, for a bucket that never had a fiber.
void FiberCtrl::WriteLogBucket(FiberBucket bucket) const
{
    const std::unique_ptr<FiberList>* const list = fibers.Find(bucket);
    if (!list)
        return;
    KorvaneModules::KorvaneLogging::Log::Info(
        Fibers::Logging::LogCategory::Instance(), [bucket] { return "Bucket " + BucketName(bucket); });
    (*list)->ForEach([](const Fiber& fiber) { fiber.Log(); });
}

void FiberCtrl::WriteLog() const
{
    WriteLogBucket(FiberBucket::Update);
}

void FiberCtrl::WriteLogStatic()
{
    instance().WriteLog();
}
