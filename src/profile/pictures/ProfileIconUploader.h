#pragma once

#include "core/util/MonoSingleton.h"

#include <filesystem>

struct Picture;

/// Lets the player of a phone replace his picture, by a photo or by one that he has.
class ProfileIconUploader : public MonoSingleton<ProfileIconUploader>
{
public:
    static constexpr int MAX_TEXTURE_SIZE = 256; ///< pixels of the longer side

    /// Asks where the picture is to come from.
    static void ChooseProfileIcon();

    /// Open the camera, and the pictures of the device.
    static void ShowCamera();
    static void ShowPhotoLibrary();

    /// Makes a picture the player's, while he waits.
    static void UploadProfileImage(const Picture& picture);

    DESCRIBE_AFTER(MonoSingleton, ProfileIconUploader)

private:
    void OnEnable() override;
    void OnDisable() override;

    void OnFinishedImagePicker(const std::filesystem::path& file);
};
