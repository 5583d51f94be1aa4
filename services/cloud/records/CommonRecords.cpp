/*
 * Binds the records that several endpoints share to their JSON keys and adds them to a type
 * module.
 */
#include "services/cloud/records/CommonRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

// It has no keys, so a request with it consists of what the request builder adds.
static void Describe(TypeDescription<NullParameters>& type)
{
    type.Is<ICloudDto>();
}

static void Describe(TypeDescription<NullResult>& type)
{
    type.Is<ICloudDto>();
}

static void Describe(TypeDescription<MetaDataAbTests>& type)
{
    type.Is<ICloudDto>()
        .Json<&MetaDataAbTests::PublishId>("publishId")
        .Json<&MetaDataAbTests::TestId>("testId")
        .Json<&MetaDataAbTests::GroupId>("groupId");
}

// The elements of the list are MetaDataAbTests, which has its own description above.
static void Describe(TypeDescription<MetaData>& type)
{
    type.Is<ICloudDto>().Json<&MetaData::AbTests>("abTests");
}

void RegisterCommonRecords(Engine::TypeModule& module)
{
    module.Add<NullParameters, NullResult, MetaDataAbTests, MetaData>();
}

} // namespace KorvaneModules::KorvaneCloud::Api
