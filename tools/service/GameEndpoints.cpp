/*
 * Tells for a request's path whether a user or a device has to sign it. Two fixed tables hold the
 * paths, and SignerOf searches them one after the other for an exact match. Nothing is derived
 * from the shape of a path, so a new endpoint is unknown here until it has been entered in one of
 * the tables.
 */
#include "tools/service/GameEndpoints.h"

#include <algorithm>
#include <iterator>

namespace DevelopmentService {

namespace {

// Kept apart from the game's own table on purpose: a slip in either shows as a refused request.

constexpr std::string_view SignedByUser[] = {
    "/game/v1/leaderboards/get",
    "/game/v1/leaderboards/submit",
    "/game/v1/user-settings/create",
    "/game/v1/user-settings/delete",
    "/game/v1/user-settings/get",
    "/game/v1/user-settings/get-friends",
    "/game/v1/user-settings/update",
    "/game/v2/user-settings/patch",
    "/users/v1/delete",
    "/users/v1/logout-from-current-device",
    "/users/v1/logout-from-device",
};

// Versions are entries of their own, and the signer can change between them: "/users/v1/delete" is
// signed by the user, "/users/v2/delete" by the device. An endpoint that is served in several
// versions needs a line for each. No path stands in both tables.
constexpr std::string_view SignedByDevice[] = {
    "/devices/v1/backup/save",
    "/devices/v1/create-or-update",
    "/email-subscriptions/v1/subscribe",
    "/game/v1/ab-tests/get",
    "/game/v1/ab-tests/info",
    "/game/v1/asset-bundles/get",
    "/game/v1/engagement-reward/claim",
    "/game/v1/engagement-reward/get",
    "/game/v1/features/get",
    "/game/v1/generic-tournament/get-past-unclaimed",
    "/game/v1/generic-tournament/join",
    "/game/v1/generic-tournament/present",
    "/game/v1/generic-tournament/status",
    "/game/v1/generic-tournament/submit",
    "/game/v1/level-dash/join",
    "/game/v1/level-dash/reward-status",
    "/game/v1/level-dash/status",
    "/game/v1/level-dash/submit-score",
    "/game/v1/level-rating/get",
    "/game/v1/player-journey/event",
    "/game/v1/star-tournament/present",
    "/game/v1/star-tournament/status",
    "/game/v1/tournament/get",
    "/game/v1/tournament/join",
    "/game/v1/tournament/present",
    "/game/v1/tournament/status",
    "/game/v1/tournament/submit",
    "/game/v1/user-support-conversations/apply-backup",
    "/game/v1/user-support-conversations/check-unread",
    "/game/v1/user-support-conversations/claim-all-attachments",
    "/game/v1/user-support-conversations/claim-attachments",
    "/game/v1/user-support-conversations/dismiss-backup",
    "/game/v1/user-support-conversations/generate-partial-upload-request",
    "/game/v1/user-support-conversations/get-all",
    "/game/v1/user-support-conversations/set-conversation-read",
    "/game/v1/user-support-conversations/submit",
    "/game/v2/generic-tournament/present",
    "/game/v2/star-tournament/join",
    "/game/v2/star-tournament/submit-score",
    "/game/v3/configuration/get",
    "/game/v3/generic-tournament/get-past-unclaimed",
    "/game/v3/generic-tournament/join",
    "/game/v3/generic-tournament/present",
    "/game/v3/generic-tournament/status",
    "/game/v3/generic-tournament/submit",
    "/game/v3/scheduled-features/get",
    "/game/v4/configuration/get",
    "/profile/v1/create",
    "/profile/v1/get",
    "/profile/v1/inbox/get",
    "/profile/v1/inbox/useItem",
    "/profile/v1/update",
    "/team/v1/change-owner",
    "/team/v1/chat/get",
    "/team/v1/chat/get-new-requests-count",
    "/team/v1/chat/send",
    "/team/v1/create",
    "/team/v1/get",
    "/team/v1/helps/claim",
    "/team/v1/helps/request",
    "/team/v1/helps/send",
    "/team/v1/inbox/get-new-count",
    "/team/v1/invite/accept",
    "/team/v1/invite/create",
    "/team/v1/invite/get",
    "/team/v1/invite/reject",
    "/team/v1/join",
    "/team/v1/join/accept",
    "/team/v1/join/get",
    "/team/v1/join/reject",
    "/team/v1/join/request",
    "/team/v1/leaderboard/get",
    "/team/v1/leave",
    "/team/v1/level-help/attempt-update",
    "/team/v1/level-help/claim",
    "/team/v1/level-help/get-by-profile",
    "/team/v1/level-help/request",
    "/team/v1/lives/request",
    "/team/v1/lives/send",
    "/team/v1/profile-leaderboard/get",
    "/team/v1/remove-member",
    "/team/v1/search",
    "/team/v1/settings/patch",
    "/team/v1/update",
    "/team/v2/helps/claim",
    "/team/v2/helps/request",
    "/team/v2/helps/send",
    "/users/v2/delete",
    "/users/v4/create-or-update",
    "/webshop/get-products",
    "/webshop/redeem-products",
};

} // namespace

// The path must come as Exchange keeps it, decoded and without the query. Upper and lower case
// count, and so does a slash at the end: "/team/v1/join" gives Device, "/team/v1/join/" gives
// nothing. The search is linear, which does for tables of this size, and their order has no
// bearing on the result.
std::optional<Signer> SignerOf(std::string_view path)
{
    // The user's table goes first, so a path entered in both by mistake would count as the user's.
    if (std::ranges::count(SignedByUser, path) > 0)
        return Signer::User;
    if (std::ranges::count(SignedByDevice, path) > 0)
        return Signer::Device;
    // An unknown path is no error here. The empty result keeps it apart from both signers, and the
    // caller decides what follows.
    return std::nullopt;
}

} // namespace DevelopmentService
