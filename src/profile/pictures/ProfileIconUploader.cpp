#include "profile/pictures/ProfileIconUploader.h"

#include "core/text/LocalisationManager.h"
#include "engine/device/Device.h"
#include "engine/render/Texture.h"
#include "engine/scene/ComponentClass.h"
#include "profile/pictures/ProfileIconManager.h"
#include "ui/modals/ActionSheetModalUIViewController.h"
#include "ui/modals/PopupModalUIViewController.h"
#include "ui/modals/ProgressModalUIViewController.h"
#include "web/cache/GameDataManager.h"
#include "web/client/WebClient.h"

/// Shows what was uploaded, and keeps it under the server's time, so that it needn't be fetched.
static void TakeUploaded(const std::string& playerId, const Asset<Texture>& texture)
{
    const auto icons = ProfileIconManager::Instance();
    icons->GetRemoteIconTimeStamp(
        playerId, [=](DateTime changed) { icons->SetProfileIconTexture(playerId, texture, changed); },
        [](const auto&) { Log::Error("Couldn't get the remote timestamp of the profile icon that was uploaded."); });
}

void ProfileIconUploader::OnEnable()
{
    MonoSingleton::OnEnable();
    Device::Current().Pictures.OnPictureChosen.Add(this, &ProfileIconUploader::OnFinishedImagePicker);
    Device::Current().Pictures.OnPhotoTaken.Add(this, &ProfileIconUploader::OnFinishedImagePicker);
}

void ProfileIconUploader::OnDisable()
{
    MonoSingleton::OnDisable();
    Device::Current().Pictures.OnPictureChosen.Remove(this, &ProfileIconUploader::OnFinishedImagePicker);
    Device::Current().Pictures.OnPhotoTaken.Remove(this, &ProfileIconUploader::OnFinishedImagePicker);
}

void ProfileIconUploader::ChooseProfileIcon()
{
    if (!Device::Current().IsPhone())
        return;

    const auto sheet = ActionSheetModalUIViewController::Instance();
    const auto offer = [sheet](std::string_view key, void (*show)()) {
        const auto choose = [sheet, show] {
            show();
            sheet->Close();
        };
        return ActionSheetModalUIViewController::ActionData{LocalisationManager::Get(key), choose};
    };
    sheet->ShowSheet(LocalisationManager::Get("mainmenu.account.avatar_upload_text"), {},
                     {offer("mainmenu.account.avatar_upload_camera", ShowCamera),
                      offer("mainmenu.account.avatar_upload_photo_library", ShowPhotoLibrary)});
}

/// Asks the device for a picture, or tells the player that it has no way to one.
static void AskFor(Operation<void(std::string)>& source, std::string name, std::string_view missingKey)
{
    source(std::move(name));
    if (!source.Perform)
        PopupModalUIViewController::Instance()->ShowMessage(LocalisationManager::Get(missingKey));
}

void ProfileIconUploader::ShowCamera()
{
    AskFor(Device::Current().Pictures.TakePhoto, "skarnfell_profile.jpg", "mainmenu.account.avatar_upload_no_camera");
}

void ProfileIconUploader::ShowPhotoLibrary()
{
    AskFor(Device::Current().Pictures.ChoosePicture, "skarnfell_profile", "mainmenu.account.avatar_upload_no_library");
}

void ProfileIconUploader::OnFinishedImagePicker(const std::filesystem::path& file)
{
    if (const auto picture = Picture::Read(file))
        UploadProfileImage(picture->Fitted(MAX_TEXTURE_SIZE));
}

void ProfileIconUploader::UploadProfileImage(const Picture& picture)
{
    const auto progress = ProgressModalUIViewController::Instance();
    const auto onSuccess = [progress, id = GameDataManager::PlayerId,
                            texture = std::make_shared<const Texture>(picture)] {
        TakeUploaded(id, texture);
        progress->Close();
    };
    const auto onError = [progress](const WebRequestError&) {
        progress->Close();
        PopupModalUIViewController::Instance()->ShowMessage(
            LocalisationManager::Get("mainmenu.account.avatar_upload_failed"));
    };
    progress->Open({});
    WebClient::Instance()->UploadImage(GameDataManager::PlayerId + ".jpg", picture, false, onSuccess, onError);
}

COMPONENT(ProfileIconUploader)
