/*
 * Makes a square picture, 128 pixels wide, of an element's prefab without turning it.
 */
#include "meta/features/collectionevent/SpecialItemPicture.h"

#include "level/world/Element.h"
#include "level/world/HoleObjectsDatabase.h"
#include "presentation/elements/ThumbnailGenerator.h"

namespace Client {

// The prefab is used without a check, so the caller has to make sure that the database knows the
// id.
Ref<Engine::Texture> TakeSpecialItemPicture(
    KorvaneModules::Quarlow::HoleObjectsDatabase& database, const std::string& elementId)
{
    constexpr int pixels = 128;
    return Thumbnails::ThumbnailGenerator::CreateThumbnailForTemplate(
        database.GetPrefab(elementId)->GetSceneObject(), Engine::Quaternion::Identity, pixels);
}

} // namespace Client
