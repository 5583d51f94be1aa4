# The service to develop against, tools/service. It links nothing of the game, so that a mistake can't cancel out, and
# has no sanitizers, so that it starts and answers in no time.

pkg_check_modules(Httplib REQUIRED IMPORTED_TARGET cpp-httplib)
pkg_check_modules(Sqlite REQUIRED IMPORTED_TARGET sqlite3)

# A role is one file, roles/Name.cpp, with a function `AddName`.
file(GLOB roles CONFIGURE_DEPENDS tools/service/roles/*.cpp)
set(declarations "")
set(calls "")
foreach(role IN LISTS roles)
    get_filename_component(name ${role} NAME_WE)
    string(APPEND declarations "void Add${name}(Service& service);\n")
    string(APPEND calls "    Add${name}(service);\n")
endforeach()
file(CONFIGURE OUTPUT ServiceRoles.cpp @ONLY CONTENT [[
namespace DevelopmentService {
class Service;
@declarations@
void AddRoles(Service& service)
{
@calls@}
}
]])

file(GLOB sources CONFIGURE_DEPENDS tools/service/*.cpp)
add_executable(service ${sources} ${roles} ${CMAKE_BINARY_DIR}/ServiceRoles.cpp)
quarlow_precompile(service_headers HEADERS algorithm filesystem fstream functional map fmt/format.h nlohmann/json.hpp
    FLAGS -O0 -DFMT_SHARED)
target_include_directories(service PRIVATE ${CMAKE_SOURCE_DIR})
target_compile_options(service PRIVATE -O0 ${warning_flags} ${path_flags}) # Optimising would triple the time to compile it.
target_link_options(service PRIVATE -fuse-ld=lld)
target_link_libraries(service PRIVATE service_headers PkgConfig::Httplib PkgConfig::Sqlite OpenSSL::Crypto fmt::fmt
    nlohmann_json::nlohmann_json Threads::Threads)
set_property(SOURCE tools/service/main.cpp APPEND PROPERTY COMPILE_DEFINITIONS
    QUARLOW_SETTINGS_FILE="${settings_file}")
set_property(SOURCE tools/service/roles/Configuration.cpp APPEND PROPERTY COMPILE_DEFINITIONS
    QUARLOW_SHIPPED_CONFIGURATION="${CMAKE_SOURCE_DIR}/data/Configuration/configuration.json")
