#pragma once

#include "engine/base/Event.h"
#include "engine/device/Operation.h"

#include <filesystem>

/// Lets the player take a photo or choose a picture, which comes as a file that Picture::Read loads.
struct PicturePicker
{
    /// Opens the camera, or the pictures that the device holds.
    Operation<void(std::string fileName)> TakePhoto;
    Operation<void(std::string name)> ChoosePicture;

    /// Raised with the file once there is one.
    Event<const std::filesystem::path&> OnPhotoTaken;
    Event<const std::filesystem::path&> OnPictureChosen;
};
