// What the packages offer and this game has no use for. Nothing else includes these headers.
#include "assets/bundles/MainBundleLogCategory.h"
#include "composition/IDIConfigurator.h"
#include "composition/IDIContainerEventListener.h"
#include "economy/iap/internal/IOFileWrapper.h"
#include "economy/inventory/InventoryAttributes.h"
#include "engine/testing/TestHost.h"
#include "foundation/assets/EditorShaderPatcher.h"
#include "level/collection/PhysicalElementConsumer.h"
#include "level/databases/LevelEditorGlobalContext.h"
#include "level/runner/MockLevelPreGameBoosters.h"
#include "level/world/TextureSaverUtility.h"
#include "meta/mainflow/CollectionEventTimeUpVisualReminder.h"
#include "runtime/configuration/ConfigurationUpdateFailed.h"
#include "runtime/device/LogCategories.h"
#include "runtime/notifications/IScheduler.h"
#include "runtime/tools/Thread.h"

#include <gmock/gmock.h>
#include <type_traits>

using namespace KorvaneModules;

// They keep up with their interfaces.
static_assert(!std::is_abstract_v<Client::PhysicalElementConsumer>);
// A class stays abstract while a pure virtual function of its bases has no override, so a function
// added to the interface or changed in it stops the build here.
static_assert(!std::is_abstract_v<Client::Quarlow::MockLevelPreGameBoosters>);
static_assert(!std::is_abstract_v<LocalNotifications::MockScheduler>);
static_assert(!std::is_abstract_v<RuntimeTools::Wrappers::Thread>);

// The same wrapper is asked before and after the file is written, so an answer kept from the first
// call would show.
TEST(IOFileWrapper, ReadsAFileOnceItIsThere)
{
    const Engine::TestHost host;
    const InAppPurchase::Utils::IOFileWrapper files;
    const std::string path = host.Home() + "/receipt";
    EXPECT_FALSE(files.Exists(path));

    // The length is given because a view made from the bare literal would end at the zero byte
    // after one character. All three bytes have to come back, the zero among them.
    Engine::Files::WriteText(path, std::string_view("a\0b", 3));
    EXPECT_TRUE(files.Exists(path));
    EXPECT_THAT(files.ReadAllBytes(path), testing::ElementsAre('a', 0, 'b'));
}
