#include "services/cloud/records/SupportRecords.h"

#include "engine/types/TypeModule.h"
#include "services/cloud/records/RecordTypes.h"

namespace KorvaneModules::KorvaneCloud::Api {

static void Describe(TypeDescription<UserSupportAttachmentDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&UserSupportAttachmentDTO::Name>("name")
        .Json<&UserSupportAttachmentDTO::Amount>("amount")
        .Json<&UserSupportAttachmentDTO::Claimed>("claimed");
}

static void Describe(TypeDescription<UserSupportFileAttachmentDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&UserSupportFileAttachmentDTO::Url>("url")
        .Json<&UserSupportFileAttachmentDTO::FileType>("fileType")
        .Json<&UserSupportFileAttachmentDTO::FileName>("fileName");
}

static void Describe(TypeDescription<UserSupportBackupDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&UserSupportBackupDTO::State>("state")
        .Json<&UserSupportBackupDTO::Data>("data")
        .Json<&UserSupportBackupDTO::LastModified>("lastModified");
}

static void Describe(TypeDescription<UserSupportMessageDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&UserSupportMessageDTO::Id>("_id")
        .Json<&UserSupportMessageDTO::CreatedAt>("createdAt")
        .Json<&UserSupportMessageDTO::UpdatedAt>("updatedAt")
        .Json<&UserSupportMessageDTO::BodyTranslated>("bodyTranslated")
        .Json<&UserSupportMessageDTO::BodyLanguage>("bodyLanguage")
        .Json<&UserSupportMessageDTO::Context>("context")
        .Json<&UserSupportMessageDTO::Read>("read")
        .Json<&UserSupportMessageDTO::Body>("body")
        .Json<&UserSupportMessageDTO::Sender>("sender")
        .Json<&UserSupportMessageDTO::SenderEmail>("senderEmail")
        .Json<&UserSupportMessageDTO::SenderName>("senderName")
        .Json<&UserSupportMessageDTO::ConversationId>("conversationId")
        .Json<&UserSupportMessageDTO::Attachments>("attachments")
        .Json<&UserSupportMessageDTO::Device>("device")
        .Json<&UserSupportMessageDTO::FileAttachments>("fileAttachments")
        .Json<&UserSupportMessageDTO::Backup>("backup");
}

static void Describe(TypeDescription<UserSupportMessagesResult>& type)
{
    type.Is<ICloudDto>().Json<&UserSupportMessagesResult::Messages>("messages");
}

static void Describe(TypeDescription<UserSupportKorvaneMessageDTO>& type)
{
    type.Is<UserSupportMessageDTO>().Json<&UserSupportKorvaneMessageDTO::BulkMessage>("bulkMessage");
}

static void Describe(TypeDescription<UserSupportConversationCheckUnreadResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&UserSupportConversationCheckUnreadResult::Messages>("messages")
        .Json<&UserSupportConversationCheckUnreadResult::Unread>("unread");
}

static void Describe(TypeDescription<UserSupportConversationsSetConversationsReadParameters>& type)
{
    type.Is<ICloudDto>().Json<&UserSupportConversationsSetConversationsReadParameters::Read>("read");
}

static void Describe(TypeDescription<UserSupportMessageCreateDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&UserSupportMessageCreateDTO::Body>("body")
        .Json<&UserSupportMessageCreateDTO::SenderEmail>("senderEmail")
        .Json<&UserSupportMessageCreateDTO::SenderName>("senderName")
        .Json<&UserSupportMessageCreateDTO::Context>("context")
        .Json<&UserSupportMessageCreateDTO::FileAttachments>("fileAttachments")
        .Json<&UserSupportMessageCreateDTO::Meta>("meta");
}

static void Describe(TypeDescription<UserSupportConversationsSubmitParameters>& type)
{
    type.Is<ICloudDto>().Json<&UserSupportConversationsSubmitParameters::Message>("message");
}

static void Describe(TypeDescription<UserSupportConversationsSubmitResult>& type)
{
    type.Is<ICloudDto>()
        .Json<&UserSupportConversationsSubmitResult::Id>("_id")
        .Json<&UserSupportConversationsSubmitResult::ConversationId>("conversationId");
}

static void Describe(TypeDescription<UserSupportConversationsClaimAttachmentsParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&UserSupportConversationsClaimAttachmentsParameters::MessageId>("messageId")
        .Json<&UserSupportConversationsClaimAttachmentsParameters::AttachmentNames>("attachmentNames");
}

static void Describe(TypeDescription<UserSupportConversationsClaimAttachmentsResult>& type)
{
    type.Is<ICloudDto>().Json<&UserSupportConversationsClaimAttachmentsResult::ClaimedAttachments>(
        "claimedAttachments");
}

static void Describe(TypeDescription<UserSupportConversationsClaimAllAttachmentsResult>& type)
{
    type.Is<ICloudDto>().Json<&UserSupportConversationsClaimAllAttachmentsResult::ClaimedAttachments>(
        "claimedAttachments");
}

static void Describe(TypeDescription<UserSupportBackupParameters>& type)
{
    type.Is<ICloudDto>().Json<&UserSupportBackupParameters::MessageId>("messageId");
}

static void Describe(TypeDescription<PartialRequestDTO>& type)
{
    type.Is<ICloudDto>()
        .Json<&PartialRequestDTO::AWSAccessKeyId>("AWSAccessKeyId")
        .Json<&PartialRequestDTO::Policy>("policy")
        .Json<&PartialRequestDTO::Signature>("signature")
        .Json<&PartialRequestDTO::Acl>("acl")
        .Json<&PartialRequestDTO::CacheControl>("Cache-Control")
        .Json<&PartialRequestDTO::Key>("key");
}

static void Describe(TypeDescription<ImageUploadParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&ImageUploadParameters::PartialRequest>("partialRequest")
        .Json<&ImageUploadParameters::PostUrl>("postUrl");
}

static void Describe(TypeDescription<UserSupportConversationsGeneratePartialUploadRequestResult>& type)
{
    type.Is<ICloudDto>().Json<&UserSupportConversationsGeneratePartialUploadRequestResult::Result>("result");
}

static void Describe(TypeDescription<WebshopProduct>& type)
{
    type.Is<ICloudDto>()
        .Json<&WebshopProduct::Network>("network")
        .Json<&WebshopProduct::TransactionId>("transactionId")
        .Json<&WebshopProduct::InvoiceId>("invoiceId")
        .Json<&WebshopProduct::ProductId>("productId");
}

static void Describe(TypeDescription<GetProductsResult>& type)
{
    type.Is<ICloudDto>().Json<&GetProductsResult::Products>("products");
}

static void Describe(TypeDescription<RedeemProductsParameters>& type)
{
    type.Is<NullParameters>().Json<&RedeemProductsParameters::Products>("products");
}

static void Describe(TypeDescription<RedeemProductsResult>& type)
{
    type.Is<ICloudDto>().Json<&RedeemProductsResult::RedeemedCount>("redeemedCount");
}

static void Describe(TypeDescription<EmailSubscriptionsSubscribeParameters>& type)
{
    type.Is<ICloudDto>()
        .Json<&EmailSubscriptionsSubscribeParameters::ListName>("listName")
        .Json<&EmailSubscriptionsSubscribeParameters::ContactEmail>("contactEmail");
}

void RegisterSupportRecords(Engine::TypeModule& module)
{
    module.Add<UserSupportAttachmentDTO, UserSupportFileAttachmentDTO, UserSupportBackupDTO, UserSupportMessageDTO,
        UserSupportMessagesResult, UserSupportKorvaneMessageDTO, UserSupportConversationCheckUnreadResult,
        UserSupportConversationsSetConversationsReadParameters, UserSupportMessageCreateDTO,
        UserSupportConversationsSubmitParameters, UserSupportConversationsSubmitResult,
        UserSupportConversationsClaimAttachmentsParameters, UserSupportConversationsClaimAttachmentsResult,
        UserSupportConversationsClaimAllAttachmentsResult, UserSupportBackupParameters, PartialRequestDTO,
        ImageUploadParameters, UserSupportConversationsGeneratePartialUploadRequestResult, WebshopProduct,
        GetProductsResult, RedeemProductsParameters, RedeemProductsResult, EmailSubscriptionsSubscribeParameters>();
}

} // namespace KorvaneModules::KorvaneCloud::Api
