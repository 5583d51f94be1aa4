/*
 * Turns authored files into timelines, animator states and skeletons: one template makes the
 * asset, names it after the file and reads its fields by their type description.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/SkeletonData.h"
#include "engine/animation/Timeline.h"
#include "engine/resources/internal/AssetKinds.h"
#include "engine/types/Types.h"

namespace Engine {

namespace {

template <class Asset> Ref<Asset> Load(const AuthoredFile& file)
{
    const auto asset = MakeRef<Asset>();
    asset->SetName(file.Name());
    file.ReadFields(*Types::Find(typeid(Asset)), asset.Get(), file.Content(), "");
    return asset;
}

} // namespace

AnyRef LoadTimeline(const AuthoredFile& file)
{
    return Load<Timeline>(file);
}

AnyRef LoadAnimator(const AuthoredFile& file)
{
    return Load<AnimatorStates>(file);
}

AnyRef LoadSkeleton(const AuthoredFile& file)
{
    const Ref<SkeletonData> skeleton = Load<SkeletonData>(file);
    // Comes before Faults(), which so judges the data as AfterLoad leaves it. Faults are reported,
    // but the skeleton is returned all the same.
    skeleton->AfterLoad();
    for (const auto& [field, text] : skeleton->Faults())
        file.Report("", field, text);
    return skeleton;
}

} // namespace Engine
