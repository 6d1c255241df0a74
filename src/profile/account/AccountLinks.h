#pragma once

/// The ways from the account screen out of the game. One whose address the deployment lacks leads nowhere.
namespace AccountLinks
{
/// Opens the forum in the browser, with the player signed on.
void OpenForum();

/// Open the invitation to the players' chat, and the page on which they register.
void OpenCommunityChat();
void OpenRegistration();

/// Begins a mail to the support that tells of the build, the player and the device, and sends the log.
void ReportBug();
}
