#pragma once

#include "services/cloud/records/CommonRecords.h"

// Conversations with the support, the web shop and e-mail subscriptions.

namespace KorvaneModules::KorvaneCloud::Api {

struct UserSupportAttachmentDTO : ICloudDto {
    MaybeText Name;
    int32_t Amount = 0;
    bool Claimed = false;
};

struct UserSupportFileAttachmentDTO : ICloudDto {
    MaybeText Url;
    MaybeText FileType;
    MaybeText FileName;
};

struct UserSupportBackupDTO : ICloudDto {
    MaybeText State;
    MaybeText Data;
    MaybeText LastModified;
};

struct UserSupportMessageDTO : ICloudDto {
    MaybeText Id;
    MaybeText CreatedAt;
    MaybeText UpdatedAt;
    MaybeText BodyTranslated;
    MaybeText BodyLanguage;
    MaybeText Context;
    bool Read = false;
    MaybeText Body;
    MaybeText Sender;
    MaybeText SenderEmail;
    MaybeText SenderName;
    MaybeText ConversationId;
    MaybeList<Ref<UserSupportAttachmentDTO>> Attachments;
    MaybeText Device;
    MaybeList<Ref<UserSupportFileAttachmentDTO>> FileAttachments;
    Ref<UserSupportBackupDTO> Backup;
};

struct UserSupportMessagesResult : ICloudDto {
    MaybeList<Ref<UserSupportMessageDTO>> Messages;
};

struct UserSupportKorvaneMessageDTO : UserSupportMessageDTO {
    std::optional<bool> BulkMessage;
};

struct UserSupportConversationCheckUnreadResult : ICloudDto {
    MaybeList<Ref<UserSupportKorvaneMessageDTO>> Messages;
    int32_t Unread = 0;
};

struct UserSupportConversationsSetConversationsReadParameters : ICloudDto {
    bool Read = false;
};

struct UserSupportMessageCreateDTO : ICloudDto {
    MaybeText Body;
    MaybeText SenderEmail;
    MaybeText SenderName;
    MaybeText Context;
    MaybeList<Ref<UserSupportFileAttachmentDTO>> FileAttachments;
    MaybeTable Meta;
};

struct UserSupportConversationsSubmitParameters : ICloudDto {
    Ref<UserSupportMessageCreateDTO> Message;
};

struct UserSupportConversationsSubmitResult : ICloudDto {
    MaybeText Id;
    MaybeText ConversationId;
};

struct UserSupportConversationsClaimAttachmentsParameters : ICloudDto {
    MaybeText MessageId;
    MaybeList<std::string> AttachmentNames;
};

struct UserSupportConversationsClaimAttachmentsResult : ICloudDto {
    MaybeList<Ref<UserSupportAttachmentDTO>> ClaimedAttachments;
};

struct UserSupportConversationsClaimAllAttachmentsResult : ICloudDto {
    MaybeList<Ref<UserSupportAttachmentDTO>> ClaimedAttachments;
};

struct UserSupportBackupParameters : ICloudDto {
    MaybeText MessageId;
};

struct PartialRequestDTO : ICloudDto {
    MaybeText AWSAccessKeyId;
    MaybeText Policy;
    MaybeText Signature;
    MaybeText Acl;
    MaybeText CacheControl;
    MaybeText Key;
};

/// Where to post a file, and the fields of the form.
struct ImageUploadParameters : ICloudDto {
    Ref<PartialRequestDTO> PartialRequest;
    MaybeText PostUrl;
};

struct UserSupportConversationsGeneratePartialUploadRequestResult : ICloudDto {
    Ref<ImageUploadParameters> Result;
};

struct WebshopProduct : ICloudDto {
    MaybeText Network;
    MaybeText TransactionId;
    MaybeText InvoiceId;
    MaybeText ProductId;
};

struct GetProductsResult : ICloudDto {
    MaybeList<Ref<WebshopProduct>> Products;
};

struct RedeemProductsParameters : NullParameters {
    MaybeList<Ref<WebshopProduct>> Products;
};

struct RedeemProductsResult : ICloudDto {
    int32_t RedeemedCount = 0;
};

struct EmailSubscriptionsSubscribeParameters : ICloudDto {
    MaybeText ListName;
    MaybeText ContactEmail;
};

} // namespace KorvaneModules::KorvaneCloud::Api
